import {markStale, STALE} from './pagedList';

export type QueryStatus = {
  /** Query key of the pending request: a string with everything that its response depends on. */
  pendingKey?: string;
  /** Query key of the loaded data. `STALE` if it is out of date. */
  loadedKey?: string;
  /** The last request has failed. Applies only to its own query key: see `hasFailedFor`. */
  failure?: {key: string};
  /**
   * Part of the query key. While it stays the same, the old data is shown until the new data
   * arrives. For example, the payment methods stay visible if only the order's sum has changed.
   * Some queries use the whole query key as their scope, and most have none.
   */
  scope?: string;
  pendingScope?: string;
};

/**
 * Data for a screen, with the status of its request. For lists that load page by page, use
 * `PagedList`.
 */
export type Query<Data> = QueryStatus & {data?: Data};

/** Marks a request as pending. The old data stays until the new data arrives. */
export const startQuery = <Data>(
  query: Query<Data>,
  queryKey: string,
  pendingScope?: string,
): Query<Data> => ({
  ...query,
  pendingKey: queryKey,
  pendingScope,
  // Remove the `STALE` mark, so that stale data is requested only once.
  loadedKey: query.loadedKey === STALE ? undefined : query.loadedKey,
  failure: undefined,
});

/** Stores the loaded data. Ignores a response if no request is pending any more. */
export const finishQuery = <Data>(query: Query<Data>, data: Data): Query<Data> =>
  query.pendingKey === undefined
    ? query
    : {loadedKey: query.pendingKey, scope: query.pendingScope, data};

export const failQuery = <Data>(query: Query<Data>): Query<Data> =>
  query.pendingKey === undefined
    ? query
    : {...query, pendingKey: undefined, failure: {key: query.pendingKey}};

/**
 * Whether the request for this query key has failed. If the user undoes the choice that caused the
 * failure, they see the old data and no error.
 */
export const hasFailedFor = (query: QueryStatus | undefined, queryKey?: string) =>
  !!query?.failure && query.failure.key === queryKey;

/** Returns the data and status of a query, so that components don't need to compare query keys. */
export const readQuery = <Data>(query: Query<Data> | undefined, queryKey: string) => ({
  /** The latest data. Until newer data arrives, it may belong to an earlier query key. */
  data: query?.data,
  /** Whether `data` belongs to this query key and isn't stale. */
  isCurrent: query?.loadedKey === queryKey,
  /** Whether a request is pending, for any query key. Also true while current data refreshes. */
  isLoading: query?.pendingKey !== undefined,
  hasFailed: hasFailedFor(query, queryKey),
});

/**
 * Marks a failed query as stale, so that the next focused screen that needs it repeats the request.
 */
export const retryQuery = <Data>(query: Query<Data>): Query<Data> =>
  query.failure ? {data: query.data, loadedKey: STALE} : query;

/**
 * Marks the data as stale and ignores a pending response. The next focused screen that needs the
 * data refetches it.
 */
export const invalidateQuery = <Data>({pendingKey, ...query}: Query<Data>): Query<Data> =>
  markStale({...query, loadedKey: query.loadedKey ?? pendingKey});
