import type {Problem} from 'App/api/ApiResponse';
import type {PageMeta} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutIds} from 'App/helpers/collections';
import type {FieldErrors} from 'App/helpers/server/errors';
import {isEqual} from 'es-toolkit/predicate/isEqual';

export type PagedList<Entry> = {
  /** Undefined until the first page has loaded. */
  items?: Entry[];
  meta?: PageMeta;
  /** The pending request. A newer request replaces it. */
  pending?: {key: string; page: number; isPullToRefresh?: boolean};
  /** Query key of the items. `STALE` if they are out of date. */
  loadedKey?: string;
  failure?: Failure & {key: string; page: number};
  /**
   * Refetched pages of a list with several pages. They replace `items` once all of them have
   * arrived, so that users keep their place.
   */
  refreshed?: PagedList<Entry>;
};

type Failure = {problem?: Problem; errors?: FieldErrors};
type WithId = {id: number | string};

/**
 * Value of `loadedKey` for data that is out of date. It matches no query key, so the data reloads.
 */
export const STALE = '';

/** Everything that a response depends on, by name. */
type QueryKeyParts = Record<string, unknown> & {
  /**
   * Current day, if the response depends on it. A new day refreshes the list, but doesn't start it
   * again from the first page.
   */
  day?: string;
  /**
   * Other values that the user didn't choose, such as a revision number. A change refreshes the
   * list, but doesn't start it again from the first page.
   */
  refreshOn?: unknown;
};

/**
 * Returns a query key: a string with everything that a response depends on. Leave a part undefined
 * until its value is known. Otherwise, the loaded value would count as a new choice of the user,
 * and the list would start again from the first page. Use an empty value for a part that the user
 * hasn't filled in, such as a search text.
 */
export const toQueryKey = (parts: QueryKeyParts) => JSON.stringify(parts);

/** Parts of a query key. A key that `toQueryKey` didn't build is a single part. */
const toParts = (queryKey: string): QueryKeyParts =>
  queryKey.startsWith('{') ? JSON.parse(queryKey) : {queryKey};

/**
 * Returns the names of the parts that the user has changed since the query key `before`. Ignores
 * the day, the `refreshOn` part, and parts whose value was unknown before, such as a guest's id.
 */
const getChoices = (before: string, queryKey: string) => {
  if (before === STALE) {
    return [];
  }
  const {day: _day, refreshOn: _refreshOn, ...partsBefore} = toParts(before);
  const parts = toParts(queryKey);
  return Object.keys(partsBefore).filter(
    name => name in parts && !isEqual(partsBefore[name], parts[name]),
  );
};

export const isNewChoice = (before: string, queryKey: string) =>
  getChoices(before, queryKey).length > 0;

/**
 * Parts of a query key that the user chooses outside the list, unlike its sort order and filters.
 */
const CHOSEN_ELSEWHERE = ['cityId', 'currency', 'userId', 'buyerChanges'];

/** Whether the user has changed something outside the list, such as the city or the currency. */
export const isGlobalChoice = (before: string, queryKey: string) =>
  getChoices(before, queryKey).some(name => CHOSEN_ELSEWHERE.includes(name));

/**
 * Whether the current data is requested again, usually by pull-to-refresh. False if the user has
 * returned to an earlier choice whose data is still loaded. Also false after a failed refresh, so
 * that users who have scrolled on in the meantime keep their place.
 */
const isPull = ({pending, refreshed, loadedKey, failure}: PagedList<unknown>, queryKey: string) =>
  queryKey === loadedKey &&
  queryKey === (pending?.key ?? refreshed?.loadedKey ?? loadedKey) &&
  !(queryKey === failure?.key && failure.page === 1);

/** Marks a page as pending. The visible entries stay until the new ones arrive. */
export const requestPage = <List extends PagedList<unknown>>(
  pages: List,
  {queryKey, page = 1}: {queryKey: string; page?: number},
): List => ({
  ...pages,
  pending: {key: queryKey, page, isPullToRefresh: page === 1 && isPull(pages, queryKey)},
  failure: undefined,
  refreshed: page === 1 ? undefined : pages.refreshed,
});

/** Returns the list that the next page is added to: the refetched one, if there is one. */
export const getLatestList = <Entry>(pages: PagedList<Entry>): PagedList<Entry> =>
  pages.refreshed ?? pages;

/**
 * Whether the first page replaces all entries at once: after a pull-to-refresh or another choice of
 * the user.
 */
const replacesAll = ({pending, loadedKey = STALE}: PagedList<unknown>) =>
  !!pending && (pending.isPullToRefresh || isNewChoice(loadedKey, pending.key));

/**
 * Returns the first page of the old entries. It stays visible until the data for the user's new
 * choice arrives.
 */
export const getFirstPage = <Entry>({items, meta}: PagedList<Entry>) =>
  items?.slice(0, meta?.perPage ?? Constants.perPage);

/** Returns the number of loaded pages. After entries were removed, `currentPage` can be lower. */
const countLoaded = ({items = [], meta}: PagedList<unknown>) => {
  const {currentPage = 0, perPage = Constants.perPage} = meta ?? {};
  return Math.max(currentPage, Math.ceil(items.length / perPage));
};

/**
 * Replaces the items with the loaded ones. Exception: if a list refreshes automatically, its new
 * pages wait in `refreshed` until all of them have arrived. Otherwise, the list would become
 * shorter and the user would lose their place.
 */
const storeLoaded = <Entry, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  loaded: Required<Pick<PagedList<Entry>, 'items' | 'meta' | 'loadedKey'>>,
): List => {
  const {currentPage = 0, pageCount = 0} = loaded.meta;
  const isShorter = loaded.items.length < (pages.items?.length ?? 0);
  // Reload as many pages as before, or fewer if the list has become shorter.
  const pagesToReload = Math.min(pageCount, countLoaded(pages));
  const hasMorePages = currentPage < pagesToReload;
  const mustWait = isShorter && hasMorePages && !replacesAll(pages);
  const settled = {...pages, pending: undefined, failure: undefined};
  return mustWait ? {...settled, refreshed: loaded} : {...settled, ...loaded, refreshed: undefined};
};

/**
 * Stores a loaded page. `join` adds a later page to the loaded entries, and must skip those that
 * the list already has.
 */
export const joinPage = <Entry, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  {items = [], meta}: {items?: Entry[]; meta?: PageMeta},
  join: (loaded: Entry[], page: Entry[]) => Entry[],
): List => {
  if (!pages.pending) {
    // Ignore the response, because the list was closed while the page was loading.
    return pages;
  }
  const {page, key: loadedKey} = pages.pending;
  const {items: loaded = [], meta: previousMeta} = getLatestList(pages);
  const joined = page === 1 ? items : join(loaded, items);
  // Some servers don't return the page size, so use the number of items on the first page.
  const perPage = (page === 1 && items.length) || previousMeta?.perPage;
  const newMeta: PageMeta = {currentPage: page, perPage, ...meta};
  const isEarlierPage = (meta?.currentPage ?? page) < page;
  if (isEarlierPage && joined.length === loaded.length) {
    // The server has returned an earlier page without new entries, because the requested page
    // doesn't exist. End the list here, so that it doesn't request this page again and again.
    newMeta.currentPage = page - 1;
    newMeta.pageCount = page - 1;
  }
  return storeLoaded<Entry, List>(pages, {items: joined, meta: newMeta, loadedKey});
};

/** Same as `joinPage`, for entries with an id. Nearly all lists use this one. */
export const storePage = <Entry extends WithId, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  response: {items?: Entry[]; meta?: PageMeta},
): List => joinPage(pages, response, appendNew);

/**
 * Stores a page of a server that doesn't return the number of pages: an empty page is the last one.
 * Also stores pages of background requests, which don't set `pending`.
 */
export const storeUncountedPage = <Entry, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  entries: Entry[],
  isFirst: boolean,
): List => {
  const {items = [], meta} = getLatestList(pages);
  const currentPage = isFirst ? 1 : (meta?.currentPage ?? 0) + 1;
  // A background request has no query key, so keep the key of the loaded entries. If there are
  // none, mark the page as stale, so that the list reloads with a query key.
  const previousKey = pages.loadedKey ?? STALE;
  return storeLoaded<Entry, List>(pages, {
    items: isFirst ? entries : [...items, ...entries],
    meta: {
      currentPage,
      pageCount: entries.length ? currentPage + 1 : currentPage,
      perPage: isFirst ? entries.length : meta?.perPage,
    },
    loadedKey: pages.pending?.key ?? previousKey,
  });
};

/** Stores a failure. If a page of a refetched list fails, the whole refresh has failed. */
export const failPage = <List extends PagedList<unknown>>(pages: List, failure?: Failure): List => {
  const {pending, refreshed} = pages;
  if (!pending) {
    return pages;
  }
  const page = refreshed ? 1 : pending.page;
  return {
    ...pages,
    pending: undefined,
    refreshed: undefined,
    failure: {key: pending.key, page, ...failure},
  };
};

/** Changes the visible entries, and the refetched ones that will replace them. */
export const changeEntries = <Entry, List extends PagedList<Entry>>(
  pages: List & PagedList<Entry>,
  change: (entries: Entry[]) => Entry[],
): List => {
  const {items, refreshed} = pages;
  const changed = items && change(items);
  const changedRefreshed = refreshed && changeEntries(refreshed, change);
  return changed === items && changedRefreshed === refreshed
    ? pages
    : {...pages, items: changed, refreshed: changedRefreshed};
};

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

/**
 * Returns the page numbers and counts of a list after one of its entries was removed. `loadedCount`
 * is the number of entries that are still loaded. On the server, the entries of later pages have
 * moved up.
 */
const getMetaAfterRemoval = (meta: PageMeta = {}, loadedCount: number): PageMeta => {
  const {perPage = Constants.perPage, totalCount: countBefore = 1} = meta;
  const totalCount = countBefore - 1;
  const pageCount = Math.ceil(totalCount / perPage);
  // Count only complete pages, so that the next request skips none of the entries that moved up.
  const completePages = Math.floor(loadedCount / perPage);
  const currentPage = loadedCount < totalCount ? completePages : pageCount;
  return {...meta, totalCount, pageCount, currentPage};
};

/** Removes an entry. If the list doesn't contain it, returns the same list. */
export const withoutEntry = <Entry extends WithId>(
  pages: PagedList<Entry>,
  entryId: Entry['id'],
): PagedList<Entry> => {
  // Also remove the entry from the refetched pages, which will replace the visible ones.
  const refreshed = pages.refreshed && withoutEntry(pages.refreshed, entryId);
  const items = withoutIds(pages.items ?? [], entryId);
  if (!pages.items || items.length === pages.items.length) {
    return refreshed === pages.refreshed ? pages : {...pages, refreshed};
  }
  return {...pages, items, meta: getMetaAfterRemoval(pages.meta, items.length), refreshed};
};

/** Marks data as stale. It stays visible, and reloads as soon as a focused screen needs it. */
export const markStale = <Data extends {loadedKey?: string}>(data: Data): Data =>
  data.loadedKey === undefined ? data : {...data, loadedKey: STALE};

export const changeList = <List extends PagedList<unknown>>(
  lists: Record<string, List>,
  key: number | string,
  change: (pages: List) => List,
): Record<string, List> => {
  // All fields of a list are optional, so a new list is an empty object.
  const pages = lists[key] ?? ({} as List);
  const next = change(pages);
  return next === pages ? lists : {...lists, [key]: next};
};
