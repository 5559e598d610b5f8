import {withoutKeys} from 'App/helpers/collections';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {mapKeys} from 'es-toolkit/object/mapKeys';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';
import type {Fields} from './stuff';

type FilterValue = number | string | boolean;
/** Chosen values by the name of the query parameter. */
export type BlockFilters = Record<string, FilterValue[]>;

export type DeletedRows = {
  /** Positions of the rows deleted since the list was loaded. */
  list: number[];
  /** All deletions, those before the last reload too. */
  size?: number;
};

/** How far a server list has come with what it was asked for last. */
export type BlockListState = {
  asked?: {question: string; reset: boolean};
  /** The question that the rows answer. */
  answered?: string;
  failure?: {reset: boolean};
  /** A page came without rows: there are no more. */
  isComplete?: boolean;
  /** Counts the first pages that came: the rows of another one are other rows. */
  edition?: number;
};

/** What the lists and switches of server-composed screens remember. The maps are keyed by the list's id. */
export type BlockState = {
  lists: Record<string, Fields[] | null>;
  listStates: Record<string, BlockListState>;
  selectedFilters: Record<string, BlockFilters>;
  deletedIndexes: Record<string, DeletedRows>;
  toggle?: Record<string, boolean>;
};

export const INITIAL_STATE: BlockState = {
  lists: {},
  listStates: {},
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
  /** Begins with the first row again. */
  reset: boolean;
  /** All that the answer depends on, in one text. */
  question: string;
  /** The part of a row that names its item. */
  templateId?: string;
  /** The list under which the statuses of the rows' items are kept. */
  itemsListId?: string;
  /** Where the buyer searches with the list, if it shows what was searched for. */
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
  addDeletedIndex: (fields: {data: unknown; key: string; index: number}) => fields,
  clearDeletedIndex: (key: string) => ({key}),
  changeToggle: (data: Record<string, boolean>) => ({data}),
});

const changeListState = (
  state: BlockState,
  key: string,
  change: Partial<BlockListState>,
): BlockState['listStates'] => ({
  ...state.listStates,
  [key]: {...state.listStates[key], ...change},
});

/** What came, and whether more can come. */
const settle = (state: BlockState, key: string, reset: boolean, isComplete: boolean) => {
  const {asked, answered, edition = 0} = state.listStates[key] ?? {};
  return changeListState(state, key, {
    asked: undefined,
    answered: asked?.question ?? answered,
    isComplete,
    edition: reset ? edition + 1 : edition,
  });
};

const toggleValue = (values: FilterValue[] = [], value: FilterValue) =>
  values.includes(value) ? values.filter(entry => entry !== value) : [...values, value];

export const reducer = createReducer<BlockState, ActionsOf<typeof blockActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),

    BLOCK_LIST_REQUEST: (state, {key, question, reset}) => ({
      ...state,
      listStates: changeListState(state, key, {asked: {question, reset}, failure: undefined}),
    }),
    BLOCK_LIST_FAILURE: (state, {key}) => ({
      ...state,
      listStates: changeListState(state, key, {
        asked: undefined,
        failure: {reset: !!state.listStates[key]?.asked?.reset},
      }),
    }),
    BLOCK_LIST_SUCCESS: (state, {data, key, reset = false}) => {
      // Whatever a server answers comes here.
      const rows = Array.isArray(data) ? data : null;
      const listStates = settle(state, key, reset, !rows?.length);
      return reset
        ? {
            ...state,
            lists: {...state.lists, [key]: rows},
            listStates,
            deletedIndexes: {
              ...state.deletedIndexes,
              [key]: {...state.deletedIndexes[key], list: []},
            },
          }
        : {
            ...state,
            lists: {...state.lists, [key]: [...(state.lists[key] ?? []), ...(rows ?? [])]},
            listStates,
          };
    },
    CLEAR_BLOCK_LIST: (state, {key}) => ({
      ...state,
      lists: withoutKeys(state.lists, key),
      listStates: withoutKeys(state.listStates, key),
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
    ADD_DELETED_INDEX: (state, {key, index}) => {
      const {list = [], size = 0} = state.deletedIndexes[key] ?? {};
      return {
        ...state,
        deletedIndexes: {...state.deletedIndexes, [key]: {list: [...list, index], size: size + 1}},
      };
    },
    CLEAR_DELETED_INDEX: (state, {key}) => ({
      ...state,
      deletedIndexes: withoutKeys(state.deletedIndexes, key),
    }),
    CHANGE_TOGGLE: (state, {data}) => ({
      ...state,
      toggle: {...state.toggle, ...mapKeys(data, (_isOn, name) => name.toLowerCase())},
    }),
  },
);

/** A server names its lists; two open pages may have one of the same name. */
export const getListKey = (id: string, screenKey = '') => `${id} ${screenKey}`.trimEnd();

/** A switch is on until it is turned off. Blocks and forms don't write its name the same way. */
export const toggleSelector = ({block}: RootState, key: string) =>
  block.toggle?.[key.toLowerCase()] ?? true;
