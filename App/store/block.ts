import {withoutKeys} from 'App/helpers/collections';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {type Fields, toRecords} from 'App/helpers/server/coerce';
import {mapKeys} from 'es-toolkit/object/mapKeys';
import {type ActionsOf, createActions, createReducer} from './actions';
import {
  changeList,
  failPage,
  markStale,
  type PagedList,
  requestPage,
  storeUncountedPage,
} from './pagedList';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

type FilterValue = number | string | boolean;
/** Chosen values by the name of the query parameter. */
export type BlockFilters = Record<string, FilterValue[]>;

type DeletedRows = {
  /** Positions of the rows deleted since the list was loaded. */
  list: number[];
  /** All deletions, those before the last reload too. */
  size?: number;
};

/** The rows of a list that a server composed. */
export type BlockRows = PagedList<Fields> & {
  /** Grows whenever rows that were loaded anew replace the old ones: the same position then means another row. */
  edition?: number;
};

/** What the lists and switches of server-composed screens remember. The maps are keyed by the list's id. */
export type BlockState = {
  lists: Record<string, BlockRows>;
  selectedFilters: Record<string, BlockFilters>;
  deletedIndexes: Record<string, DeletedRows>;
  /** As the user has chosen. */
  toggle?: Record<string, boolean>;
  /** As the server proposes it. */
  proposedToggle?: Record<string, boolean>;
};

export const INITIAL_STATE: BlockState = {
  lists: {},
  selectedFilters: {},
  deletedIndexes: {},
};

type FilterChoice = {type: string; value: FilterValue};
type FilterChange =
  {data: BlockFilters; key: string; reset: true} | {data: FilterChoice; key: string; reset?: false};

export type BlockListRequest = {
  key: string;
  /** A path on the server, or an address of the marketplace. */
  uri: string;
  params?: Fields;
  /** How many rows came with the list itself. */
  rowsBefore?: number;
  /** Page 1 begins with the first row again. */
  page: number;
  /** All that the answer depends on, in one text. */
  queryKey: string;
  /** The part of a row that names its item. */
  templateId?: string;
  /** The list under which the statuses of the rows' items are kept. */
  itemsListId?: string;
  /** For reports, if the list shows what a search has found: the page on which the buyer searches. */
  searchRoute?: ActiveRoute;
};

export const blockActions = createActions({
  blockListRequest: (request: BlockListRequest) => request,
  blockListFailure: (key: string) => ({key}),
  blockListSuccess: (fields: {data: Fields[] | null | undefined; key: string; reset?: boolean}) =>
    fields,
  clearBlockList: (key: string) => ({key}),
  /** Turns one value on or off; with `reset` puts a whole choice back. */
  setBlockFilters: (fields: {data: BlockFilters | FilterChoice; key: string; reset?: boolean}) =>
    fields as FilterChange,
  /** `edition`: that of the rows in which the deleted one stood at `index`. */
  addDeletedIndex: (fields: {data: unknown; key: string; index: number; edition?: number}) =>
    fields,
  clearDeletedIndex: (key: string) => ({key}),
  changeToggle: (data: Record<string, boolean>, isProposal = false) => ({data, isProposal}),
});

/** Rows that are being loaded anew may still hold the one just deleted: they are asked for again from page 1. */
const renewAgain = (list: BlockRows): BlockRows => {
  const queryKey = list.pending?.page === 1 ? list.pending.key : list.refreshed?.loadedKey;
  return queryKey === undefined
    ? list
    : {...list, pending: undefined, refreshed: {items: [], loadedKey: queryKey}};
};

const toggleValue = (values: FilterValue[] = [], value: FilterValue) =>
  values.includes(value) ? values.filter(entry => entry !== value) : [...values, value];

export const reducer = createReducer<BlockState, ActionsOf<typeof blockActions> | SignOut>(
  INITIAL_STATE,
  {
    ...resetOnSignOut(INITIAL_STATE),

    BLOCK_LIST_REQUEST: (state, {key, queryKey, page}) => ({
      ...state,
      lists: changeList(state.lists, key, list => requestPage(list, {queryKey, page})),
    }),
    BLOCK_LIST_FAILURE: (state, {key}) => ({
      ...state,
      lists: changeList(state.lists, key, failPage),
    }),
    BLOCK_LIST_SUCCESS: (state, {data, key, reset = false}) => {
      const before = state.lists[key] ?? {};
      // An answer that holds no list counts as a page without rows.
      const list: BlockRows = storeUncountedPage(before, toRecords(data) ?? [], reset);
      const areOtherRows = !list.refreshed && (reset || !!before.refreshed);
      if (!areOtherRows) {
        return {...state, lists: {...state.lists, [key]: list}};
      }
      const edition = (before.edition ?? 0) + 1;
      return {
        ...state,
        lists: {...state.lists, [key]: {...list, edition}},
        deletedIndexes: {
          ...state.deletedIndexes,
          [key]: {...state.deletedIndexes[key], list: []},
        },
      };
    },
    CLEAR_BLOCK_LIST: (state, {key}) => ({
      ...state,
      lists: withoutKeys(state.lists, key),
      selectedFilters: withoutKeys(state.selectedFilters, key),
      deletedIndexes: withoutKeys(state.deletedIndexes, key),
    }),
    SET_BLOCK_FILTERS: (state, {key, ...change}) => {
      const filters = state.selectedFilters[key];
      return {
        ...state,
        selectedFilters: {
          ...state.selectedFilters,
          [key]: change.reset
            ? change.data
            : {
                ...filters,
                [change.data.type]: toggleValue(filters?.[change.data.type], change.data.value),
              },
        },
      };
    },
    ADD_DELETED_INDEX: (state, {key, index, edition}) => {
      // The rows were replaced since: another one stands at `index`, and the deleted one may be among them again.
      if (edition !== undefined && edition !== (state.lists[key]?.edition ?? 0)) {
        return {...state, lists: changeList(state.lists, key, markStale)};
      }
      const {list = [], size = 0} = state.deletedIndexes[key] ?? {};
      return {
        ...state,
        lists: changeList(state.lists, key, renewAgain),
        deletedIndexes: {...state.deletedIndexes, [key]: {list: [...list, index], size: size + 1}},
      };
    },
    CLEAR_DELETED_INDEX: (state, {key}) => ({
      ...state,
      deletedIndexes: withoutKeys(state.deletedIndexes, key),
    }),
    CHANGE_TOGGLE: (state, {data, isProposal}) => {
      const field = isProposal ? 'proposedToggle' : 'toggle';
      const changed = mapKeys(data, (_isOn, name) => name.toLowerCase());
      return {...state, [field]: {...state[field], ...changed}};
    },
  },
);

/** A server names its lists; two open pages may have one of the same name. */
export const getListKey = (id: string, screenKey = '') => `${id} ${screenKey}`.trimEnd();

/** Blocks and forms don't write a switch's name the same way. */
export const selectChosenToggle = ({block}: RootState, key: string) =>
  block.toggle?.[key.toLowerCase()];
/** A switch is on until it is turned off. */
export const toggleSelector = (state: RootState, key: string) =>
  selectChosenToggle(state, key) ?? state.block.proposedToggle?.[key.toLowerCase()] ?? true;
