/** Reading answers that may hold anything. */

import type {Wrapped} from 'App/api/records/list';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omitBy} from 'es-toolkit/object/omitBy';

export type Fields = Record<string, unknown>;

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const toRecord = (value: unknown): Fields => (isRecord(value) ? value : {});

/** The records of a list, or nothing when it is no list. */
export const toRecords = (value: unknown): Fields[] | undefined =>
  Array.isArray(value) ? value.filter(isRecord) : undefined;

/** A null says no more than a missing field, and a list keeps no place for it. */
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

/** Digits come as a number from one service and as a text from another. */
export type TextLike = Maybe<string | number>;

/** What is no text counts as an empty one. */
export const toText = (value: unknown): string =>
  typeof value === 'string' || Number.isFinite(value) ? String(value) : '';

/** The entries of a list that a service sends as it is, or in a record. */
export const unwrap = <Entry>(answer?: Wrapped<Entry>): Entry[] =>
  (Array.isArray(answer) ? answer : answer?.items) ?? [];

/** What is no list counts as an empty one. */
export const toList = <List extends readonly unknown[]>(value: Maybe<List>): List =>
  (Array.isArray(value) ? value : []) as unknown as List;
