import type {Item} from './item';

type Hint = {id?: number; name?: string; url?: string};

/** What the search field offers while the user types. */
export type SearchHintsData = {
  products?: Item[];
  categories?: (Hint & {categoryPath?: string})[];
  trademarks?: Hint[];
  popularRequests?: Hint[];
  /** `text` is shown, `query` is searched for. */
  suggests?: {text?: string; query?: string}[];
  infoLinks?: {name?: string; url?: string; iconSrc?: string; onBlank?: boolean}[];
  /** The page that opens in place of the search. */
  manualRedirect?: string;
};

/** Goods ("items") or queries ("labels") for the empty search field. */
export type SearchRecommendation = {type: string; title?: string; items?: (Item | string)[]};
