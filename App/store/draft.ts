import {toRecord} from 'App/helpers/server/coerce';
import {
  type FieldErrors,
  type FlatErrors,
  filterErrors,
  flattenErrors,
} from 'App/helpers/server/errors';
import {omitBy} from 'es-toolkit/object/omitBy';

/** What a buyer fills in, on one page or on several, and the errors that the server has found in it. */
export type Draft<Values extends object> = {
  values: Values;
  /** By the field's name; a field within another is "legalEntity.inn". */
  errors: FlatErrors;
  /** Grows when the draft begins anew: the server's answers to an earlier edition are ignored. */
  edition: number;
  /** Grows with each refusal: the first wrong field gets the focus once for each. */
  refusals: number;
};

/** Null takes the field out. */
export type DraftPatch<Values extends object> = {[Name in keyof Values]?: Values[Name] | null};

/** The names of all that can be typed, also within records: "email", "legalEntity.inn". */
export type TextPath<Values> = {
  [Name in keyof Values & string]-?: NonNullable<Values[Name]> extends string
    ? Name
    : NonNullable<Values[Name]> extends readonly unknown[]
      ? never
      : NonNullable<Values[Name]> extends object
        ? `${Name}.${TextsIn<NonNullable<Values[Name]>>}`
        : never;
}[keyof Values & string];

type TextsIn<Fields> = {
  [Name in keyof Fields & string]-?: NonNullable<Fields[Name]> extends string ? Name : never;
}[keyof Fields & string];

export const getField = (values: object, path: string): unknown =>
  path.split('.').reduce<unknown>((found, name) => toRecord(found)[name], values);

/** The patch that changes one field and keeps its neighbours in the same record. */
export const patchField = (values: object, path: string, value: unknown): object => {
  const [name = '', inner] = path.split('.');
  return {[name]: inner ? {...toRecord(getField(values, name)), [inner]: value} : value};
};

export const beginDraft = <Values extends object>(
  values: Values,
  previous?: Draft<Values>,
): Draft<Values> => ({values, errors: {}, edition: (previous?.edition ?? 0) + 1, refusals: 0});

/** Messages hold for a field as long as it stays as it was when the server saw it. */
const keepValid = (errors: FlatErrors, seen: object, values: object) =>
  filterErrors(errors, name => getField(seen, name) === getField(values, name));

export const changeDraft = <Values extends object>(
  draft: Draft<Values>,
  patch: DraftPatch<Values>,
): Draft<Values> => {
  const values = omitBy({...draft.values, ...patch}, value => value == null) as Values;
  return {...draft, values, errors: keepValid(draft.errors, draft.values, values)};
};

/** `seen`: the draft that the server was shown. It may have changed since, or begun anew. */
export const setDraftErrors = <Values extends object>(
  draft: Draft<Values>,
  seen: Draft<Values>,
  errors: FieldErrors,
): Draft<Values> =>
  draft.edition === seen.edition
    ? {
        ...draft,
        errors: keepValid(flattenErrors(errors), seen.values, draft.values),
        refusals: draft.refusals + 1,
      }
    : draft;

/** Drops the draft's errors: all of them, or those of these fields. */
export const clearDraftErrors = <Values extends object>(
  draft: Draft<Values>,
  fields?: readonly string[],
): Draft<Values> => ({
  ...draft,
  errors: filterErrors(
    draft.errors,
    name => !!fields && !fields.some(field => covers(field, name)),
  ),
});

/** Whether an error of this name belongs to the field: it shows those of its parts, too. */
export const covers = (field: string, name: string) =>
  name === field || name.startsWith(`${field}.`);
