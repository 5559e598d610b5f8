import type {Item, ProductCard, SearchHintItem} from './item';
import type {Wrapped} from './list';

type Hint = {id?: number; name?: string; url?: string};
export type CategoryHint = Hint & {
  /** Name of the parent category. */
  categoryPath?: string;
};
/** The app shows `text` and searches for `query`. */
export type Suggest = {text?: string; query?: string};
export type InfoLink = {name?: string; url?: string; iconSrc?: string; onBlank?: boolean};

/** Suggestions that appear while the user types a search query. */
export type SearchHintsData = {
  products: Item[];
  categories: CategoryHint[];
  trademarks: Hint[];
  popularRequests: Hint[];
  suggests: Suggest[];
  infoLinks: InfoLink[];
  /** Page to open instead of the search results. */
  manualRedirect?: string;
};

/** Search suggestions as the server sends them. */
export type ServerSearchHints = {
  products?: Wrapped<SearchHintItem>;
  /** `category` is the name of the parent category. */
  categories?: Wrapped<CategoryHint & {category?: string}>;
  trademarks?: Wrapped<Hint & {imageSrc?: string}>;
  popularRequests?: Wrapped<Hint>;
  suggests?: Wrapped<Suggest>;
  infoLinks?: Wrapped<InfoLink>;
  manualRedirect?: string | null;
};

/** Items or search queries that are suggested while the search field is empty. */
export type SearchRecommendation =
  | {type: 'items'; title?: string; items: ProductCard[]}
  | {type: 'labels'; title?: string; items: string[]};
