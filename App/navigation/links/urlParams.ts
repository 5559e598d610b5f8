import type {FilterSelection} from 'App/api/records/itemList';
import {parseFilters} from 'App/helpers/catalog/listLinks';
import {isOwnUrl, processLink} from 'App/helpers/navigation/links';
import {isEmptyObject} from 'es-toolkit/predicate/isEmptyObject';
import {isPlainObject} from 'es-toolkit/predicate/isPlainObject';
import {isString} from 'es-toolkit/predicate/isString';

/**
 * How a param stands in an address. `siteLink` leads to the marketplace itself, `filters` is what was chosen
 * of a list, `texts` are any number of them; a list names the only texts there are.
 */
type KindOf<Value> = Value extends number
  ? 'number'
  : Value extends boolean
    ? 'flag'
    : Value extends string
      ? 'text' | 'siteLink' | readonly Value[]
      : Value extends readonly string[]
        ? 'texts'
        : Value extends FilterSelection
          ? 'filters'
          : never;

/** With a question mark the page can do without it. */
type Optional<Kind> = Kind extends string ? Kind | `${Kind}?` : Kind;

type Required<Params> = {
  [Name in keyof Params as undefined extends Params[Name] ? never : Name]: KindOf<Params[Name]>;
};
type Others<Params> = {
  [Name in keyof Params as undefined extends Params[Name] ? Name : never]?: Optional<
    KindOf<NonNullable<Params[Name]>>
  >;
};

/**
 * The params that an address may bring, by their kinds: anybody can write an address, so nothing
 * else is taken from it.
 */
export type UrlParamTypes<Params> = Required<Params> & Others<Params>;

export type AnyUrlParamTypes = Record<string, string | readonly string[]>;

const readTexts = (text: string): string[] | undefined => {
  try {
    const texts: unknown = JSON.parse(text);
    return Array.isArray(texts) && texts.every(isString) ? texts : undefined;
  } catch {
    return undefined;
  }
};

const readers: Record<string, (text: string) => unknown> = {
  number: text => (/^-?\d+(\.\d+)?$/.test(text) ? Number(text) : undefined),
  flag: text => (text === 'true' || text === 'false' ? text === 'true' : undefined),
  text: text => text,
  siteLink: text => (isOwnUrl(processLink(text)) ? text : undefined),
  filters: parseFilters,
  texts: readTexts,
};

const write = (value: unknown): string => {
  if (Array.isArray(value)) {
    return JSON.stringify(value);
  }
  if (isPlainObject(value)) {
    return isEmptyObject(value) ? '' : JSON.stringify(value);
  }
  return ['string', 'number', 'boolean'].includes(typeof value) ? String(value) : '';
};

const read = (kind: AnyUrlParamTypes[string], text: string): unknown =>
  typeof kind === 'string'
    ? readers[kind.replace('?', '')]?.(text)
    : kind.find(known => known === text);

/** The params that an address brings, or nothing if it lacks what the page needs. */
export const parseUrlParams = (kinds: AnyUrlParamTypes, query = '') => {
  const given = new URLSearchParams(query);
  const params: Record<string, unknown> = {};
  for (const [name, kind] of Object.entries(kinds)) {
    const text = given.get(name);
    const value = text === null ? undefined : read(kind, text);
    if (value !== undefined) {
      params[name] = value;
    } else if (!String(kind).endsWith('?')) {
      return undefined;
    }
  }
  return params;
};

/** What brings the same params again. */
export const stringifyUrlParams = (kinds: AnyUrlParamTypes, params: Record<string, unknown>) => {
  const query = new URLSearchParams();
  for (const [name, kind] of Object.entries(kinds)) {
    const text = write(params[name]);
    if (text && read(kind, text) !== undefined) {
      query.set(name, text);
    }
  }
  // Older browsers don't know the query's `size`.
  const text = String(query);
  return text && `?${text}`;
};
