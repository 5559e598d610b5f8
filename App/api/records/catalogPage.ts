import type {PageMeta} from './cart';
import type {RecommendedItem} from './item';

/** Block of a category or trademark page that the server composes. */
export type PageBlock = {
  id?: number | string;
  type?: string;
  data?: Record<string, unknown>;
  /** Algorithm that chose the recommendations. Reported to analytics. */
  algo?: string;
};

/** One batch of blocks for a category or trademark page. */
export type CatalogPagePart = {blocks?: PageBlock[]; meta?: PageMeta};

/** Items of a category or trademark page, keyed by the id of their block. */
export type BlockItemsResponse = {blocks?: Record<string, RecommendedItem[]>};
