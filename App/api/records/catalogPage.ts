import type {PageMeta} from './cart';
import type {RecommendedItem} from './item';

/** A piece of a page that the server composes for a category or trademark. */
export type PageBlock = {
  id?: number | string;
  type?: string;
  data?: Record<string, unknown>;
  /** The recommendation algorithm. */
  algo?: string;
};

/** As many blocks of such a page as come at a time. */
export type CatalogPagePart = {blocks?: PageBlock[]; meta?: PageMeta};

/** The goods of such a page by the id of their block. */
export type ProductBlocks = {blocks?: Record<string, RecommendedItem[]>};
