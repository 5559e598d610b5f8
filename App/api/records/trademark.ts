import type {BlockRecord} from './block';
import type {PageMeta} from './cart';
import type {Item} from './item';

export type Trademark = {
  id: number;
  name?: string;
  slug?: string;
  description?: string;
  image?: string;
  photo?: string;
  /** The logo. */
  listing_image?: string;
  is_exclusive?: boolean;
};

/** How a trademark's page is laid out. */
export type TrademarkPage = {id: number; viewPage?: string; isAdult?: boolean};

/** A page of a category or trademark that the server composes. */
export type BlockPage = {blocks?: BlockRecord[]; meta?: PageMeta};

/** The goods of such a page by the id of their block. */
export type ProductBlocks = {blocks?: Record<string, Item[]>};
