import type {PageMeta} from './cart';

/** A page of records as the site's API sends it. */
export type ListResponse<Entry> = {items?: Entry[]; _meta?: PageMeta};

/** The same from the mobile API. */
export type PageResponse<Entry> = {items?: Entry[]; meta?: PageMeta};

/** A way to sort one kind of list; each item holds its directions under "asc" and "desc". */
export type SortComponent = {
  /** One of the constants' `sortType`. */
  component: string;
  param?: string;
  items?: SortItem[];
  /** The name of the item that sorts at first. */
  default?: string;
  selected?: string;
};

export type SortDirection = {label?: string; value: string};

export type SortItem = {
  name: string;
  label?: string;
  default?: 'asc' | 'desc';
  asc?: SortDirection;
  desc?: SortDirection;
};

/** A list as one service sends it, or in a record as another does. */
export type Wrapped<Entry> = Entry[] | {items?: Entry[] | null} | null;
