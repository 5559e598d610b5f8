import type {
  OurTrademarksGroup,
  Trademark,
  TrademarkListItem,
  TrademarkPage,
} from 'App/api/records/trademark';
import {type ActionsOf, createActions, createReducer} from './actions';
import {failPage, type PagedList, requestPage, storePage} from './pagedList';

type Id = number | string;

type TrademarkPages = PagedList<TrademarkListItem>;

/** `ours` and the values of `pages` are undefined until loaded, and null if that failed. */
type TrademarksState = {
  /** All brands except the marketplace's own. */
  others: TrademarkPages;
  /** Search results. */
  found: TrademarkPages;
  ours?: OurTrademarksGroup[] | null;
  count?: number;
  /** Keyed by the brand's id. */
  info: Record<string, Trademark>;
  pages: Record<string, TrademarkPage | null | undefined>;
};

export const INITIAL_STATE: TrademarksState = {
  others: {},
  found: {},
  info: {},
  pages: {},
};

export const trademarkActions = createActions({
  /** Page 1 replaces the list. With `name`, searches for brands. */
  trademarksRequest: (fields: {
    page: number;
    name?: string;
    isExclusive?: boolean;
    queryKey: string;
  }) => fields,
  trademarksSuccess: (fields: {page: number; name?: string; data: TrademarkListItem[]}) => fields,
  trademarksFailure: (name?: string) => ({name}),
  /** Clears a list when its screen closes, so that it starts from the top next time. */
  clearTrademarks: (list: 'others' | 'found') => ({list}),
  ourTrademarksRequest: () => undefined,
  ourTrademarksSuccess: (data: OurTrademarksGroup[]) => ({data}),
  ourTrademarksFailure: () => undefined,
  trademarksStatsRequest: () => undefined,
  trademarksStatsSuccess: (count?: number) => ({count}),
  trademarkRequest: (trademarkId: Id) => ({trademarkId}),
  trademarkSuccess: (data: Trademark, trademarkId: Id) => ({data, trademarkId}),
  trademarkPageRequest: (trademarkId: Id) => ({trademarkId}),
  trademarkPageSuccess: (data: TrademarkPage, trademarkId: Id) => ({data, trademarkId}),
  trademarkPageFailure: (trademarkId: Id) => ({trademarkId}),
});

/**
 * Number of brands on a page. The server sends no total, so a page with fewer brands counts as the
 * last one.
 */
const PAGE_SIZE = 50;

/** Changes the search results if `name` contains a query, otherwise `others`. */
const changeList = (
  state: TrademarksState,
  name: string | undefined,
  change: (pages: TrademarkPages) => TrademarkPages,
): TrademarksState => {
  const list = name ? 'found' : 'others';
  return {...state, [list]: change(state[list])};
};

export const reducer = createReducer<TrademarksState, ActionsOf<typeof trademarkActions>>(
  INITIAL_STATE,
  {
    TRADEMARKS_REQUEST: (state, {name, ...request}) =>
      changeList(state, name, pages => requestPage(pages, request)),
    TRADEMARKS_SUCCESS: (state, {page, name, data}) => {
      const pageCount = data.length >= PAGE_SIZE ? page + 1 : page;
      return changeList(state, name, pages => storePage(pages, {items: data, meta: {pageCount}}));
    },
    TRADEMARKS_FAILURE: (state, {name}) => changeList(state, name, failPage),

    CLEAR_TRADEMARKS: (state, {list}) => ({...state, [list]: INITIAL_STATE[list]}),

    // A retry changes `ours` from null (failed) to undefined (loading). Loaded data stays.
    OUR_TRADEMARKS_REQUEST: state => ({...state, ours: state.ours ?? undefined}),
    OUR_TRADEMARKS_SUCCESS: (state, {data}) => ({...state, ours: data}),
    OUR_TRADEMARKS_FAILURE: state => ({...state, ours: state.ours ?? null}),
    TRADEMARKS_STATS_SUCCESS: (state, {count}) => ({...state, count}),

    TRADEMARK_SUCCESS: (state, {data, trademarkId}) => ({
      ...state,
      info: {...state.info, [trademarkId]: data},
    }),
    TRADEMARK_PAGE_REQUEST: (state, {trademarkId}) => ({
      ...state,
      pages: {...state.pages, [trademarkId]: state.pages[trademarkId] ?? undefined},
    }),
    TRADEMARK_PAGE_SUCCESS: (state, {data, trademarkId}) => ({
      ...state,
      pages: {...state.pages, [trademarkId]: data},
    }),
    TRADEMARK_PAGE_FAILURE: (state, {trademarkId}) => ({
      ...state,
      pages: {...state.pages, [trademarkId]: state.pages[trademarkId] ?? null},
    }),
  },
);
