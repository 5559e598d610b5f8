import {isRecord, toRecord, withoutNulls} from 'App/helpers/server/coerce';

/**
 * Sample value of each map, for checking the types of the stored values. The maps are empty in the
 * initial state.
 */
const ENTRIES: Partial<Record<string, unknown>> = {
  onboardingPages: [],
  onboardingVersions: '',
  seenOnboardings: [],
};

/** Whether a stored value has the expected type, including the fields of nested objects. */
const isSound = (expected: unknown, stored: unknown): boolean => {
  if (isRecord(expected)) {
    return (
      isRecord(stored) &&
      Object.entries(expected).every(
        ([field, value]) => typeof value !== 'object' || isSound(value, stored[field]),
      )
    );
  }
  return (
    expected == null ||
    (typeof expected === typeof stored && Array.isArray(expected) === Array.isArray(stored))
  );
};

const hasSoundEntries = (field: string, stored: unknown) =>
  !(field in ENTRIES) ||
  Object.values(toRecord(stored)).every(entry => isSound(ENTRIES[field], entry));

/**
 * Loading flags aren't restored. Their requests ended with the app, so nothing would reset them.
 */
const isBusyFlag = (field: string) => /fetching/i.test(field);

/**
 * Adds the stored fields to the initial state. Fields with the wrong type are skipped, so that a
 * damaged or older record loses only these.
 */
export const restoreSlice = <Slice extends object>(initial: Slice, stored: unknown): Slice => ({
  ...initial,
  ...Object.fromEntries(
    Object.entries(toRecord(withoutNulls(stored))).filter(
      ([field, value]) =>
        !isBusyFlag(field) &&
        isSound(initial[field as keyof Slice], value) &&
        hasSoundEntries(field, value),
    ),
  ),
});
