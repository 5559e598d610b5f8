import type {FilterSelection} from 'App/api/records/itemList';
import {parseFilters} from 'App/helpers/catalog/listLinks';
import {isOwnUrl, processLink} from 'App/helpers/navigation/links';
import {isEmptyObject} from 'es-toolkit/predicate/isEmptyObject';
import {isPlainObject} from 'es-toolkit/predicate/isPlainObject';
import {isString} from 'es-toolkit/predicate/isString';

/**
 * Type of a param in a URL. `siteLink` is a link to the marketplace itself, `filters` are the
 * selected filters of a list, and `texts` is an array of strings. An array lists the only strings
 * that are allowed.
 */
type TypeOf<Value> = Value extends number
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

/** `'number?'` instead of `'number'` means that the page also works without the param. */
type Optional<Type> = Type extends string ? Type | `${Type}?` : Type;

type RequiredTypes<Params> = {
  [Name in keyof Params as undefined extends Params[Name] ? never : Name]: TypeOf<Params[Name]>;
};
type OptionalTypes<Params> = {
  [Name in keyof Params as undefined extends Params[Name] ? Name : never]?: Optional<
    TypeOf<NonNullable<Params[Name]>>
  >;
};

/**
 * Params that a URL may contain, with their types. Anyone can write a URL, so all other params are
 * ignored.
 */
export type UrlParamTypes<Params> = RequiredTypes<Params> & OptionalTypes<Params>;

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

/** Returns a param as text for a URL. Empty if there is nothing to write, or no way to write it. */
const write = (value: unknown): string => {
  if (Array.isArray(value)) {
    return JSON.stringify(value);
  }
  if (isPlainObject(value)) {
    return isEmptyObject(value) ? '' : JSON.stringify(value);
  }
  return ['string', 'number', 'boolean'].includes(typeof value) ? String(value) : '';
};

const read = (type: AnyUrlParamTypes[string], text: string): unknown =>
  typeof type === 'string'
    ? readers[type.replace('?', '')]?.(text)
    : type.find(allowed => allowed === text);

/** Reads the params from a URL. Returns undefined if a required param is missing or invalid. */
export const parseUrlParams = (types: AnyUrlParamTypes, query = '') => {
  const searchParams = new URLSearchParams(query);
  const params: Record<string, unknown> = {};
  for (const [name, type] of Object.entries(types)) {
    const text = searchParams.get(name);
    const value = text === null ? undefined : read(type, text);
    if (value !== undefined) {
      params[name] = value;
    } else if (!String(type).endsWith('?')) {
      return undefined;
    }
  }
  return params;
};

/** Returns the query string from which `parseUrlParams` reads the same params again. */
export const stringifyUrlParams = (types: AnyUrlParamTypes, params: Record<string, unknown>) => {
  const query = new URLSearchParams();
  for (const [name, type] of Object.entries(types)) {
    const text = write(params[name]);
    if (text && read(type, text) !== undefined) {
      query.set(name, text);
    }
  }
  // Don't check `query.size`, because older browsers don't support it.
  const text = String(query);
  return text && `?${text}`;
};
