import {toRecord} from 'App/helpers/server/coerce';
import {
  type FieldErrors,
  type FlatErrors,
  filterErrors,
  flattenErrors,
} from 'App/helpers/server/errors';
import {omitBy} from 'es-toolkit/object/omitBy';

/** Values of a form on one or several pages, and the errors that the server has found in them. */
export type Draft<Values extends object> = {
  values: Values;
  /** Errors by field name. A nested field has a name such as "legalEntity.inn". */
  errors: FlatErrors;
  /** Incremented for each new draft, so that responses to an earlier one are ignored. */
  edition: number;
  /**
   * Incremented each time the server rejects the draft, so that the first invalid field gets the
   * focus again.
   */
  refusals: number;
};

/** Null removes a field. */
export type DraftPatch<Values extends object> = {[Name in keyof Values]?: Values[Name] | null};

/** Names of all text fields, including nested ones: "email", "legalEntity.inn". */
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

/**
 * Returns a patch that changes one field. For a nested field, the patch includes the other fields
 * of its object.
 */
export const patchField = (values: object, path: string, value: unknown): object => {
  const [name = '', inner] = path.split('.');
  return {[name]: inner ? {...toRecord(getField(values, name)), [inner]: value} : value};
};

export const beginDraft = <Values extends object>(
  values: Values,
  previous?: Draft<Values>,
): Draft<Values> => ({values, errors: {}, edition: (previous?.edition ?? 0) + 1, refusals: 0});

/** Drops the errors of fields that have changed since the server saw them. */
const keepCurrentErrors = (errors: FlatErrors, seen: object, values: object) =>
  filterErrors(errors, name => getField(seen, name) === getField(values, name));

export const changeDraft = <Values extends object>(
  draft: Draft<Values>,
  patch: DraftPatch<Values>,
): Draft<Values> => {
  const values = omitBy({...draft.values, ...patch}, value => value == null) as Values;
  return {...draft, values, errors: keepCurrentErrors(draft.errors, draft.values, values)};
};

/**
 * Stores the server's errors. `seen` is the draft that the server has validated. Errors of fields
 * that have changed since are ignored, and so are all errors if a new draft has begun.
 */
export const setDraftErrors = <Values extends object>(
  draft: Draft<Values>,
  seen: Draft<Values>,
  errors: FieldErrors,
): Draft<Values> =>
  draft.edition === seen.edition
    ? {
        ...draft,
        errors: keepCurrentErrors(flattenErrors(errors), seen.values, draft.values),
        refusals: draft.refusals + 1,
      }
    : draft;

/** Clears the errors of `fields`, or all errors. */
export const clearDraftErrors = <Values extends object>(
  draft: Draft<Values>,
  fields?: readonly string[],
): Draft<Values> => {
  const isCleared = (name: string) => !fields || fields.some(field => isErrorOfField(field, name));
  return {...draft, errors: filterErrors(draft.errors, name => !isCleared(name))};
};

/**
 * Whether a field shows the errors with this name. That includes the errors of its nested fields.
 */
export const isErrorOfField = (field: string, name: string) =>
  name === field || name.startsWith(`${field}.`);
