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
/** Selected filter values, by the name of the query parameter. */
export type BlockFilters = Record<string, FilterValue[]>;

type DeletedRows = {
  /** Indexes of the rows that were deleted since the list loaded. */
  list: number[];
  /** Total number of deleted rows, including those from before the last reload. */
  size?: number;
};

/** Rows of a list that the server composes. */
export type BlockRows = PagedList<Fields> & {
  /**
   * Incremented when a reload has replaced the rows, because an index then refers to another row.
   */
  edition?: number;
};

/**
 * Lists and switches of server-composed screens. `getListKey` returns the keys of `lists`,
 * `selectedFilters` and `deletedIndexes`.
 */
type BlockState = {
  lists: Record<string, BlockRows>;
  selectedFilters: Record<string, BlockFilters>;
  deletedIndexes: Record<string, DeletedRows>;
  /** Switches that the user has changed, by name. */
  toggle?: Record<string, boolean>;
  /** Default positions that the server has sent for the switches, by name. */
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
  /** Path on the server, or a full URL of the marketplace. */
  uri: string;
  params?: Fields;
  /** Number of rows that the list's block already contained. The loaded rows follow them. */
  initialRowCount?: number;
  /** Page 1 reloads the list from the start. */
  page: number;
  /** Everything that the response depends on, as one string. */
  queryKey: string;
  /** Name of the row's field that contains the item. */
  templateId?: string;
  /** Id of the item list that stores the rows' items and their delivery dates. */
  itemsListId?: string;
  /**
   * For analytics: the route on which the user searches. Set only if the list shows search results.
   */
  searchRoute?: ActiveRoute;
};

export const blockActions = createActions({
  blockListRequest: (request: BlockListRequest) => request,
  blockListFailure: (key: string) => ({key}),
  blockListSuccess: (fields: {data: Fields[] | null | undefined; key: string; reset?: boolean}) =>
    fields,
  clearBlockList: (key: string) => ({key}),
  /** Toggles one filter value. With `reset`, replaces all filters of the list. */
  setBlockFilters: (fields: {data: BlockFilters | FilterChoice; key: string; reset?: boolean}) =>
    fields as FilterChange,
  /**
   * Hides the deleted row at `index`. `edition` is the list's edition at the time of the deletion.
   */
  addDeletedIndex: (fields: {data: unknown; key: string; index: number; edition?: number}) =>
    fields,
  clearDeletedIndex: (key: string) => ({key}),
  changeToggle: (data: Record<string, boolean>, isProposal = false) => ({data, isProposal}),
});

/**
 * Restarts a pending reload from page 1, because its response may still include the deleted row.
 */
const restartReload = (list: BlockRows): BlockRows => {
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
      // Treat a response without a list as an empty page.
      const list: BlockRows = storeUncountedPage(before, toRecords(data) ?? [], reset);
      const areRowsReplaced = !list.refreshed && (reset || !!before.refreshed);
      if (!areRowsReplaced) {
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
      // Reload the list instead of hiding a row: the rows were replaced after the deletion, so
      // `index` refers to another row. The new rows may still include the deleted one.
      if (edition !== undefined && edition !== (state.lists[key]?.edition ?? 0)) {
        return {...state, lists: changeList(state.lists, key, markStale)};
      }
      const {list = [], size = 0} = state.deletedIndexes[key] ?? {};
      return {
        ...state,
        lists: changeList(state.lists, key, restartReload),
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

/**
 * Key of a list in the store. It includes the screen's key, because two open pages can contain
 * lists with the same id.
 */
export const getListKey = (id: string, screenKey = '') => `${id} ${screenKey}`.trimEnd();

/**
 * Position that the user has chosen for a switch, if any. Ignores case, because blocks and forms
 * spell the names differently.
 */
export const selectChosenToggle = ({block}: RootState, key: string) =>
  block.toggle?.[key.toLowerCase()];
/** Whether a switch is on. Switches are on by default. */
export const toggleSelector = (state: RootState, key: string) =>
  selectChosenToggle(state, key) ?? state.block.proposedToggle?.[key.toLowerCase()] ?? true;
