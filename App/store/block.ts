import {Constants} from 'App/config/Constants';
import {withoutKeys} from 'App/helpers/collections';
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

/** What the lists and switches of server-composed screens remember. The maps are keyed by the list's id. */
export type BlockState = {
  lists: Record<string, Fields[] | null>;
  selectedFilters: Record<string, BlockFilters>;
  deletedIndexes: Record<string, DeletedRows>;
  toggle?: Record<string, boolean>;
};

export const INITIAL_STATE: BlockState = {lists: {}, selectedFilters: {}, deletedIndexes: {}};

type FilterChoice = {type: string; value: FilterValue};
type FilterChange =
  {data: BlockFilters; key: string; reset: true} | {data: FilterChoice; key: string; reset?: false};

export const blockActions = createActions({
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

const toggleValue = (values: FilterValue[] = [], value: FilterValue) =>
  values.includes(value) ? values.filter(entry => entry !== value) : [...values, value];

export const reducer = createReducer<BlockState, ActionsOf<typeof blockActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),

    BLOCK_LIST_SUCCESS: (state, {data, key, reset}) => {
      // Whatever a server answers comes here.
      const rows = Array.isArray(data) ? data : null;
      return reset
        ? {
            ...state,
            lists: {...state.lists, [key]: rows},
            deletedIndexes: {
              ...state.deletedIndexes,
              [key]: {...state.deletedIndexes[key], list: []},
            },
          }
        : {
            ...state,
            lists: {...state.lists, [key]: [...(state.lists[key] ?? []), ...(rows ?? [])]},
          };
    },
    CLEAR_BLOCK_LIST: (state, {key}) => ({
      ...state,
      lists: withoutKeys(state.lists, key),
      selectedFilters: withoutKeys(state.selectedFilters, key),
      // The waiting list's own screen still counts with its deletions.
      deletedIndexes:
        key === Constants.listKey.waitingList
          ? state.deletedIndexes
          : withoutKeys(state.deletedIndexes, key),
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

/** A switch is on until it is turned off. Blocks and forms don't write its name the same way. */
export const toggleSelector = ({block}: RootState, key: string) =>
  block.toggle?.[key.toLowerCase()] ?? true;
