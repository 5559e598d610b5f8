import {AppConfig} from 'App/config/AppConfig';

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

/**
 * Returns the parameters in a record, with long strings cut. Without a `prefix`, the record is the
 * top level. Only there, nested objects are flattened. Deeper ones are dropped.
 */
const toEntries = (record: object, prefix?: string): [string, unknown][] =>
  Object.entries(record).flatMap(([name, value]): [string, unknown][] => {
    const key = prefix === undefined ? name : `${prefix}_${name}`;
    if (isRecord(value)) {
      return prefix === undefined ? toEntries(value, name) : [];
    }
    return [
      [key, typeof value === 'string' ? value.slice(0, AppConfig.maxFirebaseParamLenght) : value],
    ];
  });

/**
 * Flattens event parameters by one level, from `{pos: {lat: 1}}` to `{pos_lat: 1}`. Drops deeper
 * levels, and cuts long strings.
 */
export const objectToObject = (record: object, prefix?: string): Record<string, unknown> =>
  Object.fromEntries(toEntries(record, prefix));
