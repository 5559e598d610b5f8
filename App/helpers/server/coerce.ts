/** Helpers that read server data without trusting its type. */

import type {Wrapped} from 'App/api/records/list';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omitBy} from 'es-toolkit/object/omitBy';

export type Fields = Record<string, unknown>;

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const toRecord = (value: unknown): Fields => (isRecord(value) ? value : {});

export const toRecords = (value: unknown): Fields[] | undefined =>
  Array.isArray(value) ? value.filter(isRecord) : undefined;

/** Removes null fields and null list entries at all levels. They mean the same as missing ones. */
export const withoutNulls = <Value>(value: Value): Value => {
  if (Array.isArray(value)) {
    return value.filter(entry => entry != null).map(withoutNulls) as Value;
  }
  return isRecord(value)
    ? (mapValues(
        omitBy(value, field => field == null),
        withoutNulls,
      ) as Value)
    : value;
};

export type Maybe<T> = T | null | undefined;

/** Text from a server. If it consists of digits, some services send it as a number. */
export type TextLike = Maybe<string | number>;

export const toText = (value: unknown): string =>
  typeof value === 'string' || Number.isFinite(value) ? String(value) : '';

/**
 * Returns the entries of a list. Some services send the array itself, others wrap it in `items`.
 */
export const unwrap = <Entry>(answer?: Wrapped<Entry>): Entry[] =>
  (Array.isArray(answer) ? answer : answer?.items) ?? [];

export const toList = <List extends readonly unknown[]>(value: Maybe<List>): List =>
  (Array.isArray(value) ? value : []) as unknown as List;
