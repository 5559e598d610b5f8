import {isRecord, toRecord, withoutNulls} from 'App/helpers/server/coerce';

/**
 * Sample entry of each map, to check the types of the stored entries. In the initial state, these
 * maps are empty.
 */
const SAMPLE_ENTRIES: Partial<Record<string, unknown>> = {
  onboardingPages: [],
  onboardingVersions: '',
  seenOnboardings: [],
};

/** Whether a stored value, including its nested objects and arrays, has the expected type. */
const hasExpectedType = (expected: unknown, stored: unknown): boolean => {
  if (expected == null) {
    // Accept any type, because an empty initial value doesn't show which type is expected.
    return true;
  }
  if (!isRecord(expected)) {
    return typeof expected === typeof stored && Array.isArray(expected) === Array.isArray(stored);
  }
  const objects = Object.entries(expected).filter(([, value]) => typeof value === 'object');
  return (
    isRecord(stored) && objects.every(([field, object]) => hasExpectedType(object, stored[field]))
  );
};

const hasValidEntries = (field: string, stored: unknown) =>
  !(field in SAMPLE_ENTRIES) ||
  Object.values(toRecord(stored)).every(entry => hasExpectedType(SAMPLE_ENTRIES[field], entry));

/**
 * Loading flags aren't restored. Their requests ended with the app, so nothing would reset them.
 */
const isLoadingFlag = (field: string) => /fetching/i.test(field);

/**
 * Adds the stored fields to the initial state. Fields with the wrong type are skipped, so that a
 * damaged or older record loses only these.
 */
export const restoreSlice = <Slice extends object>(initial: Slice, stored: unknown): Slice => ({
  ...initial,
  ...Object.fromEntries(
    Object.entries(toRecord(withoutNulls(stored))).filter(
      ([field, value]) =>
        !isLoadingFlag(field) &&
        hasExpectedType(initial[field as keyof Slice], value) &&
        hasValidEntries(field, value),
    ),
  ),
});
