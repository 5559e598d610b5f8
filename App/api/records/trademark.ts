import type {PageMeta} from './cart';
import type {Item} from './item';

export type Trademark = {
  id: number;
  name?: string;
  description?: string;
  /** The logo. */
  listing_image?: string;
};

/** A trademark among others. */
export type TrademarkListItem = {
  id: number;
  title?: string;
  description?: string;
  /** The logo. */
  imageSrc?: string;
  url?: string;
  isExclusive?: boolean;
};

/** The marketplace's own trademarks of one category. */
export type OurTrademarksGroup = {category?: string; items?: TrademarkListItem[]};

/** How a trademark's page is laid out. */
export type TrademarkPage = {id: number; viewPage?: string; isAdult?: boolean};

/** A piece of a page that the server composes for a category or trademark. */
export type PageBlock = {
  id?: number | string;
  type?: string;
  data?: Record<string, unknown>;
  /** The recommendation algorithm. */
  algo?: string;
};

/** A page of a category or trademark that the server composes. */
export type BlockPage = {blocks?: PageBlock[]; meta?: PageMeta};

/** The goods of such a page by the id of their block. */
export type ProductBlocks = {blocks?: Record<string, Item[]>};
