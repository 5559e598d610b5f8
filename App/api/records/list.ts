import type {PageMeta} from './cart';

/** A page of records as the site's API sends it. */
export type ListAnswer<Entry> = {items?: Entry[]; _meta?: PageMeta};
