import {AppConfig} from 'App/config/AppConfig';

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

const cutLongText = (value: unknown) =>
  typeof value === 'string' ? value.slice(0, AppConfig.maxFirebaseParamLenght) : value;

/**
 * Flattens event parameters by one level, from `{pos: {lat: 1}}` to `{pos_lat: 1}`. Drops deeper
 * levels, and cuts long strings. `prefix` is the name of the field that contains the record.
 */
export const objectToObject = (record: object, prefix?: string): Record<string, unknown> => {
  const params: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(record)) {
    const isTopLevel = prefix === undefined;
    if (!isRecord(value)) {
      params[isTopLevel ? name : `${prefix}_${name}`] = cutLongText(value);
    } else if (isTopLevel) {
      Object.assign(params, objectToObject(value, name));
    }
  }
  return params;
};
