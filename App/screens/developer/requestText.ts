import type {RecordedResponse} from 'App/config/AppConfig';

export type Field = {path: string; name: string; value: string};

/**
 * Returns all values of an object, including nested ones, each with its innermost key as the name.
 */
export const getFields = (record: object, path = ''): Field[] =>
  Object.entries(record).flatMap(([name, value]) => {
    const ownPath = `${path}/${name}`;
    return value !== null && typeof value === 'object'
      ? getFields(value, ownPath)
      : [{path: ownPath, name, value: String(value)}];
  });

export const getRequestText = ({url, requestParams}: RecordedResponse): string => {
  if (!requestParams) {
    return url;
  }
  const query = Object.entries(requestParams)
    .filter(([, value]) => typeof value === 'string')
    .map(([name, value]) => `${name}=${value}&`);
  return `${url}?${query.join('')}`;
};
