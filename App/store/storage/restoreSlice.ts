import {isRecord, toRecord, withoutNulls} from 'App/helpers/server/coerce';

/** An example of each record's entries: the initial records have none that would tell their kind. */
const ENTRIES: Partial<Record<string, unknown>> = {
  onboardingPages: [],
  onboardingVersions: '',
  seenOnboardings: [],
};

/** Whether a value is of the expected kind, and so are the lists and records in it. */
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

/** What was under way ended with the app: nobody would ever switch its busy flag off. */
const isBusyFlag = (field: string) => /fetching/i.test(field);

/** The stored fields over the initial ones, so that a damaged or an older record costs only what it lacks. */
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
