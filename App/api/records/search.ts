import type {Item} from './item';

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

type Group<Entry> = Entry[] | {items?: Entry[] | null; showViewAllButton?: boolean} | null;

/** The same as the server sends it. */
export type SearchTips = {
  products?: Group<Item>;
  /** `category` is the name of the one that it lies in. */
  categories?: Group<CategoryHint & {category?: string}>;
  trademarks?: Group<Hint & {imageSrc?: string}>;
  popularRequests?: Group<Hint>;
  suggests?: Group<Suggest>;
  infoLinks?: Group<InfoLink>;
  manualRedirect?: string | null;
};

/** Goods or queries for the empty search field. */
export type SearchRecommendation =
  | {type: 'items'; title?: string; items: Item[]}
  | {type: 'labels'; title?: string; items: string[]};
