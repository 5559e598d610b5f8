import {uniqBy} from 'es-toolkit/array/uniqBy';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omit} from 'es-toolkit/object/omit';
import {pick} from 'es-toolkit/object/pick';

type Id = number | string;

/**
 * Returns the entry with this name. Use this for names that come from a server or a link:
 * `table[name]` would also return inherited properties such as "constructor".
 */
export const lookUp = <Table extends object>(
  table: Table,
  name: unknown,
): Table[keyof Table] | undefined =>
  Object.hasOwn(table, String(name)) ? table[String(name) as keyof Table] : undefined;

/**
 * Returns the map without some of its keys. If it contains none of them, returns the same object,
 * so that components don't re-render.
 */
export const withoutKeys = <Value>(
  map: Record<string, Value>,
  ...keys: Id[]
): Record<string, Value> =>
  keys.some(key => Object.hasOwn(map, key)) ? omit(map, keys.map(String)) : map;

/**
 * Appends the next page to a list. If an entry has moved down in the meantime and arrives again, it
 * keeps its first position.
 */
export const appendNew = <Entry extends {id?: Id}>(
  loaded: readonly Entry[] = [],
  page: readonly Entry[] = [],
): Entry[] => uniqBy([...loaded, ...page], ({id}) => id);

/**
 * Returns the list without some of its entries. If it contains none of them, returns the same list.
 */
export const withoutIds = <Entry extends {id?: Id}>(list: Entry[] = [], ...ids: Id[]): Entry[] => {
  const isRemoved = ({id}: Entry) => id !== undefined && ids.includes(id);
  return list.some(isRemoved) ? list.filter(entry => !isRemoved(entry)) : list;
};

type ById<Entry> = Record<string, Entry>;

/**
 * Adds new data about some entries to the list `listId`. In the other lists, updates only the
 * entries that they already contain. Copying a long list is slow, so each one is copied at most
 * once.
 */
export const mergeIntoLists = <Entry>(
  lists: Record<string, ById<Entry>>,
  updates: ById<Entry>,
  listId?: string,
): Record<string, ById<Entry>> => {
  const allLists = listId ? {...lists, [listId]: lists[listId] ?? {}} : lists;
  const updatedIds = Object.keys(updates);
  return mapValues(allLists, (entries, id) => {
    const changedIds = id === listId ? updatedIds : updatedIds.filter(key => key in entries);
    return changedIds.length > 0 ? {...entries, ...pick(updates, changedIds)} : entries;
  });
};
