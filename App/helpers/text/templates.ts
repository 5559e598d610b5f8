import {isRecord, toText} from 'App/helpers/server/coerce';

export type TemplatePart = {item: string; isValue: boolean; key: string};

type TemplateValues = Readonly<Record<string, unknown>> | null;

const PLACEHOLDER = /\{([^}]+)\}/;
const EVERY_PLACEHOLDER = new RegExp(PLACEHOLDER, 'g');

const toValueText = (entry: unknown): string => toText(isRecord(entry) ? entry.value : entry);

/** Placeholders without a value of their own get the value of the placeholder `first`. */
const fill = (text: string, values: TemplateValues | undefined, first: string) =>
  text.replace(EVERY_PLACEHOLDER, (_, name) => toValueText(values?.[name] ?? values?.[first]));

export const replaceInTemplate = (template?: string | null, values?: TemplateValues): string => {
  const text = toText(template);
  const [, first = ''] = text.match(PLACEHOLDER) ?? [];
  return fill(text, values, first);
};

/**
 * Like `replaceInTemplate`, but returns parts, so that the first value can be styled differently.
 * Returns undefined for a text without placeholders.
 */
export const splitTemplate = (
  template: string | null | undefined,
  values: TemplateValues,
): TemplatePart[] | undefined => {
  const text = toText(template);
  const [placeholder, key] = text.match(PLACEHOLDER) ?? [];
  if (!placeholder || !key) {
    return undefined;
  }
  // Also fill the placeholders in the text around the first one.
  const [before = '', ...after] = text.split(placeholder).map(piece => fill(piece, values, key));
  return [
    {item: before, isValue: false, key},
    {item: toValueText(values?.[key]), isValue: true, key},
    ...after.map(item => ({item, isValue: false, key})),
  ].filter(({item, isValue}) => item || isValue);
};

type TextPart = {value: string; isValue: false};

/**
 * Splits a text from the server at its placeholders. Replaces each placeholder with the object that
 * `values` contains for it.
 */
export const multipleReplaceInTemplate = <Value extends object>(
  template?: string | null,
  values?: Readonly<Record<string, Value>> | null,
): (TextPart | (Value & {isValue: true}))[] =>
  // The result of `split` includes the captured names: every second piece is the name of a
  // placeholder.
  toText(template)
    .split(EVERY_PLACEHOLDER)
    .flatMap((piece, index) => {
      if (index % 2 === 1) {
        return {...(values?.[piece] as Value), isValue: true as const};
      }
      return piece ? {value: piece, isValue: false as const} : [];
    });
