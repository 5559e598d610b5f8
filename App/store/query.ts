import {markStale, STALE} from './pagedList';

/** How far a request for data has come: what was asked last, what the data answer, and what has failed. */
export type QueryStatus = {
  /** The question under way: all that the answer depends on, in one text. */
  pendingKey?: string;
  /** The question that the data answer. */
  loadedKey?: string;
  /** Counts for its question alone: `hasFailedFor` tells whether the screen asks that one. */
  failure?: {key: string};
  /**
   * What the data stay valid for while their question changes: the ways to pay for one delivery, say, whatever the
   * order costs. It is the question itself where they stay only while the same is asked anew. `pendingScope` is the
   * `scope` of the question under way.
   */
  scope?: string;
  pendingScope?: string;
};

/** What was asked for, and what came of it. What comes page after page is a `PagedList`. */
export type Query<Data> = QueryStatus & {data?: Data};

/** The data stay until others take their place. */
export const startQuery = <Data>(
  query: Query<Data>,
  queryKey: string,
  pendingScope?: string,
): Query<Data> => ({
  ...query,
  pendingKey: queryKey,
  pendingScope,
  // Data that are out of date are asked for once: the request takes the `STALE` mark away.
  loadedKey: query.loadedKey === STALE ? undefined : query.loadedKey,
  failure: undefined,
});

/** An answer that nobody waits for, or no longer, is dropped. */
export const finishQuery = <Data>(query: Query<Data>, data: Data): Query<Data> =>
  query.pendingKey === undefined
    ? query
    : {loadedKey: query.pendingKey, scope: query.pendingScope, data};

export const failQuery = <Data>(query: Query<Data>): Query<Data> =>
  query.pendingKey === undefined
    ? query
    : {...query, pendingKey: undefined, failure: {key: query.pendingKey}};

/**
 * Whether this question is the one that failed: whoever takes back the choice that led to it sees the data from before,
 * and no failure. Also for the `PagedList` of a list.
 */
export const hasFailedFor = (known: Pick<QueryStatus, 'failure'> | undefined, queryKey?: string) =>
  !!known?.failure && known.failure.key === queryKey;

/** What failed to load is asked for anew as soon as it is in sight. */
export const retryQuery = <Data>(query: Query<Data>): Query<Data> =>
  query.failure ? {data: query.data, loadedKey: STALE} : query;

/** Neither the data nor an answer on its way is true any more: they are asked for anew as soon as they are in sight. */
export const invalidateQuery = <Data>({pendingKey, ...query}: Query<Data>): Query<Data> =>
  markStale({...query, loadedKey: query.loadedKey ?? pendingKey});
