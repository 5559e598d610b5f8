import {isRecord, toText} from 'App/helpers/server/coerce';

export type TemplatePart = {item: string; isValue: boolean; key: string};

type TemplateValues = Readonly<Record<string, unknown>> | null;

const PLACEHOLDER = /\{([^}]+)\}/;
const EVERY_PLACEHOLDER = new RegExp(PLACEHOLDER, 'g');

const toValueText = (entry: unknown): string => toText(isRecord(entry) ? entry.value : entry);

/** Values that aren't known give way to that of the `first` placeholder. */
const fill = (text: string, values: TemplateValues | undefined, first: string) =>
  text.replace(EVERY_PLACEHOLDER, (_, name) => toValueText(values?.[name] ?? values?.[first]));

/** Fills a server's text, mostly with one value. */
export const replaceInTemplate = (template?: string | null, values?: TemplateValues): string => {
  const text = toText(template);
  const [, first = ''] = text.match(PLACEHOLDER) ?? [];
  return fill(text, values, first);
};

/** The same in parts, so that the first value can be drawn apart; undefined for a text without any. */
export const splitTemplate = (
  template: string | null | undefined,
  values: TemplateValues,
): TemplatePart[] | undefined => {
  const text = toText(template);
  const [placeholder, key] = text.match(PLACEHOLDER) ?? [];
  if (!placeholder || !key) {
    return undefined;
  }
  const [before = '', ...after] = text.split(placeholder).map(piece => fill(piece, values, key));
  return [
    {item: before, isValue: false, key},
    {item: toValueText(values?.[key]), isValue: true, key},
    ...after.map(item => ({item, isValue: false, key})),
  ].filter(({item, isValue}) => item || isValue);
};

type TextPart = {value: string; isValue: false};

/** Splits a server's text at all its placeholders; each gives way to the record of its name. */
export const multipleReplaceInTemplate = <Value extends object>(
  template?: string | null,
  values?: Readonly<Record<string, Value>> | null,
): (TextPart | (Value & {isValue: true}))[] =>
  // Splitting keeps the names that the pattern captures: every second piece is one.
  toText(template)
    .split(EVERY_PLACEHOLDER)
    .flatMap((piece, index) => {
      if (index % 2 === 1) {
        return {...(values?.[piece] as Value), isValue: true as const};
      }
      return piece ? {value: piece, isValue: false as const} : [];
    });
