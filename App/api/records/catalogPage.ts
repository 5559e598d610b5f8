import type {PageMeta} from './cart';
import type {RecommendedItem} from './item';

/**
 * Block of a page that the server composes: the catalogue tab, or the page of a category or
 * trademark.
 */
export type PageBlock = {
  id?: number | string;
  type?: string;
  data?: Record<string, unknown>;
  /** Algorithm that chose the recommendations. Reported to analytics. */
  algo?: string;
};

/** One batch of blocks for the page of a category or trademark. */
export type CatalogPagePart = {blocks?: PageBlock[]; meta?: PageMeta};

/** Items of all blocks on a page, keyed by the id of their block. */
export type BlockItemsResponse = {blocks?: Record<string, RecommendedItem[]>};
