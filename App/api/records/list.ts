import type {PageMeta} from './cart';

/** Page of a list from the website's API. */
export type ListResponse<Entry> = {items?: Entry[]; _meta?: PageMeta};

/** Page of a list from the mobile API. */
export type PageResponse<Entry> = {items?: Entry[]; meta?: PageMeta};

/** Sort options of one kind of list. Each option has its directions in `asc` and `desc`. */
export type SortComponent = {
  /**
   * One of `Constants.sortType`. In the store, a single list can also have its own entry, named by
   * `toOwnSortType`.
   */
  component: string;
  param?: string;
  items?: SortItem[];
  /** Name of the option that is selected at first. */
  default?: string;
  selected?: string;
};

type SortDirection = {label?: string; value: string};

export type SortItem = {
  name: string;
  label?: string;
  default?: 'asc' | 'desc';
  asc?: SortDirection;
  desc?: SortDirection;
};

/** Some services send a list directly, others inside an object. */
export type Wrapped<Entry> = Entry[] | {items?: Entry[] | null} | null;
