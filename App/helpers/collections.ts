import {uniqBy} from 'es-toolkit/array/uniqBy';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omit} from 'es-toolkit/object/omit';
import {pick} from 'es-toolkit/object/pick';

type Id = number | string;

/** The entry of a name that may come from anywhere: a plain table would also answer to "constructor". */
export const lookUp = <Table extends object>(
  table: Table,
  name: unknown,
): Table[keyof Table] | undefined =>
  Object.hasOwn(table, String(name)) ? table[String(name) as keyof Table] : undefined;

/** The map without some of its entries. One that has none of them comes back itself, so that nobody draws again. */
export const withoutKeys = <Value>(
  map: Record<string, Value>,
  ...keys: Id[]
): Record<string, Value> =>
  keys.some(key => Object.hasOwn(map, key)) ? omit(map, keys.map(String)) : map;

/** The next page of a list behind those loaded before; what moved down and came twice stays where it was. */
export const appendNew = <Entry extends {id?: Id}>(
  loaded: readonly Entry[] = [],
  page: readonly Entry[] = [],
): Entry[] => uniqBy([...loaded, ...page], ({id}) => id);

/** The list without some of its entries; itself where it has none of them. */
export const withoutIds = <Entry extends {id?: Id}>(list: Entry[] = [], ...ids: Id[]): Entry[] => {
  const isOut = ({id}: Entry) => id !== undefined && ids.includes(id);
  return list.some(isOut) ? list.filter(entry => !isOut(entry)) : list;
};

type ById<Entry> = Record<string, Entry>;

/**
 * News of some entries, which came for the list `listId`: the others get no entries that they didn't have, but what
 * they know gives way. Copying a long list takes longer than all the rest: each is copied once at most.
 */
export const mergeIntoLists = <Entry>(
  lists: Record<string, ById<Entry>>,
  news: ById<Entry>,
  listId?: string,
): Record<string, ById<Entry>> =>
  mapValues(listId ? {...lists, [listId]: lists[listId] ?? {}} : lists, (known, id) => {
    const ids = Object.keys(news).filter(key => id === listId || key in known);
    return ids.length ? {...known, ...pick(news, ids)} : known;
  });
