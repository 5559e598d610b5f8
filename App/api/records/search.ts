import type {Item, ProductCard, SearchHintItem} from './item';
import type {Wrapped} from './list';

type Hint = {id?: number; name?: string; url?: string};
export type CategoryHint = Hint & {
  /** Where the category lies. */
  categoryPath?: string;
};
/** `text` is shown, `query` is searched for. */
export type Suggest = {text?: string; query?: string};
export type InfoLink = {name?: string; url?: string; iconSrc?: string; onBlank?: boolean};

/** What the search field offers while the user types. */
export type SearchHintsData = {
  products: Item[];
  categories: CategoryHint[];
  trademarks: Hint[];
  popularRequests: Hint[];
  suggests: Suggest[];
  infoLinks: InfoLink[];
  /** The page that opens in place of the search. */
  manualRedirect?: string;
};

/** The same as the server sends it. */
export type ServerSearchHints = {
  products?: Wrapped<SearchHintItem>;
  /** `category` is the name of the one that it lies in. */
  categories?: Wrapped<CategoryHint & {category?: string}>;
  trademarks?: Wrapped<Hint & {imageSrc?: string}>;
  popularRequests?: Wrapped<Hint>;
  suggests?: Wrapped<Suggest>;
  infoLinks?: Wrapped<InfoLink>;
  manualRedirect?: string | null;
};

/** Goods or queries for the empty search field. */
export type SearchRecommendation =
  | {type: 'items'; title?: string; items: ProductCard[]}
  | {type: 'labels'; title?: string; items: string[]};
