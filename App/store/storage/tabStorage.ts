import {toRecord} from 'App/helpers/server/coerce';
import {deviceStorage} from 'App/platform/deviceStorage';
import {isEqual} from 'es-toolkit/predicate/isEqual';

export const parse = (text: unknown): Record<string, unknown> => {
  try {
    return toRecord(JSON.parse(String(text)));
  } catch {
    return {};
  }
};

/**
 * Applies the changes between `before` and `now` to `stored`, which other tabs may have changed.
 * With `mergeField`, a changed field is merged, too. Without it, the new value replaces the field.
 */
const merge = (
  before: Record<string, unknown>,
  now: Record<string, unknown>,
  stored: Record<string, unknown>,
  mergeField?: (before: unknown, now: unknown, stored: unknown) => unknown,
) => {
  const merged = {...stored};
  for (const field of Object.keys({...before, ...now})) {
    if (!isEqual(before[field], now[field])) {
      merged[field] = mergeField
        ? mergeField(before[field], now[field], stored[field])
        : now[field];
    }
  }
  return merged;
};

const mergeSlice = (before: unknown, now: unknown, stored: unknown) =>
  JSON.stringify(merge(parse(before), parse(now), parse(stored)));

/**
 * Storage that several browser tabs share. When a tab saves its state, fields that only another tab
 * has changed stay as they are.
 */
export const createTabStorage = () => {
  /** Value that this tab has last read or written, by key. */
  const lastValues: Record<string, string | null> = {};
  return {
    getItem: async (key: string) => {
      lastValues[key] = await deviceStorage.getItem(key);
      return lastValues[key];
    },
    setItem: async (key: string, text: string) => {
      const stored = await deviceStorage.getItem(key);
      const before = lastValues[key] ?? null;
      lastValues[key] = text;
      const hasOtherTabWritten = stored !== null && stored !== before;
      const merged = hasOtherTabWritten
        ? JSON.stringify(merge(parse(before), parse(text), parse(stored), mergeSlice))
        : text;
      await deviceStorage.setItem(key, merged);
    },
    removeItem: (key: string) => deviceStorage.removeItem(key),
  };
};
