/** Reading answers that may hold anything. */

export type Fields = Record<string, unknown>;

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const toRecord = (value: unknown): Fields => (isRecord(value) ? value : {});

/** The records of a list, or nothing when it is no list. */
export const toRecords = (value: unknown): Fields[] | undefined =>
  Array.isArray(value) ? value.filter(isRecord) : undefined;
