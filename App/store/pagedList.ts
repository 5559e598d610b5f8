import type {Problem} from 'App/api/ApiResponse';
import type {PageMeta} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutIds} from 'App/helpers/collections';
import type {FieldErrors} from 'App/helpers/server/errors';
import {isEqual} from 'es-toolkit/predicate/isEqual';

/** A list that loads page after page: what is there of it, and how far it has come. */
export type PagedList<Entry> = {
  /** Absent until the first answer. */
  items?: Entry[];
  meta?: PageMeta;
  /** The question under way: a newer one takes its place. */
  pending?: {key: string; page: number; isPull?: boolean};
  /** The question that the items answer. */
  loadedKey?: string;
  failure?: Failure & {key: string; page: number};
  /**
   * Refetched pages of a list with several pages. They replace `items` once all of them have arrived,
   * so that users keep their place.
   */
  refreshed?: PagedList<Entry>;
};

type Failure = {problem?: Problem; errors?: FieldErrors};
type WithId = {id: number | string};

/** In `loadedKey`: the data are out of date, and answer no question any more. */
export const STALE = '';

/** Everything that a response depends on, by name. */
type QueryKeyParts = Record<string, unknown> & {
  /**
   * Current day, if the response depends on it. A new day refreshes the list, but doesn't start it
   * again from the first page.
   */
  day?: string;
  /**
   * Other values that the user didn't choose, such as a revision number. A change refreshes the list,
   * but doesn't start it again from the first page.
   */
  unchosen?: unknown;
};

/**
 * Returns a query key: a string with everything that a response depends on. Leave a part undefined
 * until its value is known. Learning the value then doesn't count as the user's choice. Use an empty
 * value for a part that the user hasn't filled in, such as a search text.
 */
export const toQueryKey = (parts: QueryKeyParts) => JSON.stringify(parts);

/** A question that `toQueryKey` hasn't made is its own only part. */
const toParts = (queryKey: string): QueryKeyParts =>
  queryKey.startsWith('{') ? JSON.parse(queryKey) : {queryKey};

/**
 * The names of the parts that the buyer has changed since the question `before`. Another day isn't his choice, nor is
 * what is `unchosen`, nor what has only become known, such as who the guest is.
 */
const getChoices = (before: string, queryKey: string) => {
  const {day: _day, unchosen: _unchosen, ...known} = toParts(before);
  const parts = toParts(queryKey);
  return before === STALE
    ? []
    : Object.keys(known).filter(name => name in parts && !isEqual(known[name], parts[name]));
};

export const isNewChoice = (before: string, queryKey: string) =>
  getChoices(before, queryKey).length > 0;

/** The parts of a question that are chosen on other pages: no list has them among its own sorts and filters. */
const CHOSEN_ELSEWHERE = ['cityId', 'currency', 'userId', 'buyerChanges'];

/** Whether a part of the question was chosen on another page than the list's own. */
export const isGlobalChoice = (before: string, queryKey: string) =>
  getChoices(before, queryKey).some(name => CHOSEN_ELSEWHERE.includes(name));

/**
 * The buyer has pulled the list: he asks for what is there already. It is no pull if he has only returned to that from
 * another choice, nor if a pull has failed before, as he may have scrolled on since.
 */
const isPull = ({pending, refreshed, loadedKey, failure}: PagedList<unknown>, queryKey: string) =>
  queryKey === loadedKey &&
  queryKey === (pending?.key ?? refreshed?.loadedKey ?? loadedKey) &&
  !(queryKey === failure?.key && failure.page === 1);

/** The entries on screen stay until others take their place. */
export const requestPage = <List extends PagedList<unknown>>(
  pages: List,
  {queryKey, page = 1}: {queryKey: string; page?: number},
): List => ({
  ...pages,
  pending: {key: queryKey, page, isPull: page === 1 && isPull(pages, queryKey)},
  failure: undefined,
  refreshed: page === 1 ? undefined : pages.refreshed,
});

/** The entries that the next page is added to: those that come anew, if there are any. */
export const getLatestList = <Entry>(pages: PagedList<Entry>): PagedList<Entry> =>
  pages.refreshed ?? pages;

/** After a pull at the list, or another choice, the first page takes the place of all that is there. */
const beginsAnew = ({pending, loadedKey = STALE}: PagedList<unknown>) =>
  !!pending && (pending.isPull || isNewChoice(loadedKey, pending.key));

/** The page of old entries that stays on screen until the first answer to another choice takes its place. */
export const getFirstPage = <Entry>({items, meta}: PagedList<Entry>) =>
  items?.slice(0, meta?.perPage ?? Constants.perPage);

/** How many pages are loaded: where entries have gone, `currentPage` is an earlier one than the last of them. */
const countLoaded = ({items = [], meta}: PagedList<unknown>) => {
  const {currentPage = 0, perPage = Constants.perPage} = meta ?? {};
  return Math.max(currentPage, Math.ceil(items.length / perPage));
};

/** What has come takes the place of the items. While it doesn't reach as far as they do, it waits as their `refreshed`. */
const takeOver = <Entry, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  come: Required<Pick<PagedList<Entry>, 'items' | 'meta' | 'loadedKey'>>,
): List => {
  const {currentPage = 0, pageCount = 0} = come.meta;
  const isShorter =
    come.items.length < (pages.items?.length ?? 0) &&
    currentPage < Math.min(pageCount, countLoaded(pages));
  return isShorter && !beginsAnew(pages)
    ? {...pages, pending: undefined, failure: undefined, refreshed: come}
    : {...pages, ...come, pending: undefined, failure: undefined, refreshed: undefined};
};

/**
 * Nobody waits any more for the answer of a list that was closed. `join` puts a later page behind the
 * entries that are there. A server that has no such page may answer with an earlier one, which ends the list:
 * else it would be asked for without end.
 */
export const joinPage = <Entry, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  {items = [], meta}: {items?: Entry[]; meta?: PageMeta},
  join: (loaded: Entry[], page: Entry[]) => Entry[],
): List => {
  if (!pages.pending) {
    return pages;
  }
  const {page, key: queryKey} = pages.pending;
  const loaded = getLatestList(pages).items ?? [];
  const joined = page === 1 ? items : join(loaded, items);
  const isEarlier = (meta?.currentPage ?? page) < page;
  const hasEnded = isEarlier && joined.length === loaded.length;
  return takeOver<Entry, List>(pages, {
    items: joined,
    meta: {
      currentPage: page,
      // Not every server tells how long its pages are.
      perPage: (page === 1 && items.length) || getLatestList(pages).meta?.perPage,
      ...meta,
      ...(hasEnded && {currentPage: page - 1, pageCount: page - 1}),
    },
    loadedKey: queryKey,
  });
};

/** As `joinPage`, for entries that are told apart by their id, as nearly all are. */
export const storePage = <Entry extends WithId, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  response: {items?: Entry[]; meta?: PageMeta},
): List => joinPage(pages, response, appendNew);

/**
 * For a server that doesn't count its pages: an empty one is the last. Entries are also stored when nothing is `pending`:
 * a request in the background doesn't set that.
 */
export const storeUncountedPage = <Entry, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  entries: Entry[],
  isFirst: boolean,
): List => {
  const {items = [], meta} = getLatestList(pages);
  const currentPage = isFirst ? 1 : (meta?.currentPage ?? 0) + 1;
  return takeOver<Entry, List>(pages, {
    items: isFirst ? entries : [...items, ...entries],
    meta: {
      currentPage,
      pageCount: entries.length ? currentPage + 1 : currentPage,
      perPage: isFirst ? entries.length : meta?.perPage,
    },
    loadedKey: pages.pending?.key ?? pages.loadedKey ?? STALE,
  });
};

/** If one page of a `refreshed` fails, the whole list has failed to come anew. */
export const failPage = <List extends PagedList<unknown>>(pages: List, failure?: Failure): List => {
  const {pending, refreshed} = pages;
  return pending
    ? {
        ...pages,
        pending: undefined,
        refreshed: undefined,
        failure: {key: pending.key, page: refreshed ? 1 : pending.page, ...failure},
      }
    : pages;
};

/** Changes what the list shows, and what is about to take its place. */
export const changeEntries = <Entry, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  change: (entries: Entry[]) => Entry[],
): List => {
  const {items, refreshed} = pages;
  const changed = items && change(items);
  const changedRenewal = refreshed && changeEntries(refreshed, change);
  return changed === items && changedRenewal === refreshed
    ? pages
    : {...pages, items: changed, refreshed: changedRenewal};
};

/** Changes one entry, if it is there. */
export const changeEntry = <Entry extends WithId, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  entryId: Entry['id'] | undefined,
  change: (entry: Entry) => Entry,
): List =>
  changeEntries<Entry, List>(pages, entries => {
    const index = entries.findIndex(({id}) => id === entryId);
    const entry = entries[index];
    return entry ? entries.with(index, change(entry)) : entries;
  });

/** The entries of later pages move up: the page that they come to stand on is the next to be asked for. */
export const withoutEntry = <Entry extends WithId>(
  pages: PagedList<Entry>,
  entryId: Entry['id'],
): PagedList<Entry> => {
  const refreshed = pages.refreshed && withoutEntry(pages.refreshed, entryId);
  const items = withoutIds(pages.items ?? [], entryId);
  if (!pages.items || items.length === pages.items.length) {
    return refreshed === pages.refreshed ? pages : {...pages, refreshed};
  }
  const {perPage = Constants.perPage, totalCount = 1} = pages.meta ?? {};
  const total = totalCount - 1;
  const pageCount = Math.ceil(total / perPage);
  const currentPage = items.length < total ? Math.floor(items.length / perPage) : pageCount;
  const meta = {...pages.meta, totalCount: total, pageCount, currentPage};
  return {...pages, items, meta, refreshed};
};

/** What is there is no longer true: it stays until it is asked for anew, as soon as it is in sight. */
export const markStale = <Known extends {loadedKey?: string}>(known: Known): Known =>
  known.loadedKey === undefined ? known : {...known, loadedKey: STALE};

/** Changes one of several lists. */
export const changeList = <List extends PagedList<unknown>>(
  lists: Record<string, List>,
  key: number | string,
  change: (pages: List) => List,
): Record<string, List> => {
  // All fields of a list are optional: a new one is empty.
  const pages = lists[key] ?? ({} as List);
  const next = change(pages);
  return next === pages ? lists : {...lists, [key]: next};
};
