import type {
  OurTrademarksGroup,
  Trademark,
  TrademarkListItem,
  TrademarkPage,
} from 'App/api/records/trademark';
import {type ActionsOf, createActions, createReducer} from './actions';

type Id = number | string;

/** Trademarks that come page after page. */
export type TrademarkList = {
  /** They stay until others take their place. */
  items?: TrademarkListItem[];
  /** The name that these items were found by. */
  name?: string;
  /** So many pages are there. */
  page: number;
  hasMore?: boolean;
  isLoading?: boolean;
  hasFailed?: boolean;
};

/** Null stands for what failed to load. */
export type TrademarksState = {
  /** All but the marketplace's own. */
  others: TrademarkList;
  /** What a search found. */
  found: TrademarkList;
  ours?: OurTrademarksGroup[] | null;
  count?: number;
  /** By the trademark's id. */
  info: Record<string, Trademark>;
  pages: Record<string, TrademarkPage | null | undefined>;
};

export const INITIAL_STATE: TrademarksState = {
  others: {page: 0},
  found: {page: 0},
  info: {},
  pages: {},
};

export const trademarkActions = createActions({
  /** Page 1 takes the place of what is there. With a name it is a search. */
  trademarksRequest: (fields: {page: number; name?: string; isExclusive?: boolean}) => fields,
  trademarksSuccess: (fields: {page: number; name?: string; data: TrademarkListItem[]}) => fields,
  trademarksFailure: (name?: string) => ({name}),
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

/** The server doesn't tell how many there are: a page that isn't full is the last. */
const PAGE_SIZE = 50;

const changeList = (
  state: TrademarksState,
  name: string | undefined,
  change: Partial<TrademarkList>,
): TrademarksState => {
  const list = name ? 'found' : 'others';
  return {...state, [list]: {...state[list], ...change}};
};

export const reducer = createReducer<TrademarksState, ActionsOf<typeof trademarkActions>>(
  INITIAL_STATE,
  {
    TRADEMARKS_REQUEST: (state, {name}) =>
      changeList(state, name, {isLoading: true, hasFailed: false}),
    TRADEMARKS_SUCCESS: (state, {page, name, data}) => {
      const {items = []} = name ? state.found : state.others;
      return changeList(state, name, {
        items: page === 1 ? data : [...items, ...data],
        name,
        page,
        hasMore: data.length >= PAGE_SIZE,
        isLoading: false,
      });
    },
    TRADEMARKS_FAILURE: (state, {name}) =>
      changeList(state, name, {isLoading: false, hasFailed: true}),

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
