import {isRecord, toText} from 'App/helpers/server/answers';

export type TemplatePart = {item: string; isValue: boolean; key: string};

type TemplateValues = Readonly<Record<string, unknown>> | null;

const PLACEHOLDER = /\{([^}]+)\}/;
const EVERY_PLACEHOLDER = new RegExp(PLACEHOLDER, 'g');

const toValueText = (entry: unknown): string => toText(isRecord(entry) ? entry.value : entry);

/** Fills a server's text, mostly with one value. What isn't known takes the first one. */
export function replaceInTemplate(
  template?: string | null,
  values?: TemplateValues,
  hasLineBreak?: boolean,
  isCleared?: boolean,
  isInParts?: false,
): string;
/** In parts, so that the value can be drawn apart; a text without a placeholder stays a text. */
export function replaceInTemplate(
  template: string | null | undefined,
  values: TemplateValues | undefined,
  hasLineBreak: boolean,
  isCleared: boolean,
  isInParts: true,
): string | TemplatePart[];
export function replaceInTemplate(
  template?: string | null,
  values?: TemplateValues,
  hasLineBreak = false,
  isCleared = false,
  isInParts = false,
): string | TemplatePart[] {
  const text = toText(template);
  const [placeholder, key] = text.match(PLACEHOLDER) ?? [];
  if (!placeholder || !key) {
    return text;
  }

  const write = (name: string) =>
    `${hasLineBreak ? '\n' : ''}${toValueText(values?.[name] ?? values?.[key])}`;
  const fill = (piece: string) =>
    piece.replace(EVERY_PLACEHOLDER, (_, name) => (isCleared ? '' : write(name)));
  if (!isInParts) {
    return fill(text);
  }
  return text
    .split(placeholder)
    .flatMap((item, index) => [
      ...(item ? [{item: fill(item), isValue: false, key}] : []),
      ...(index === 0 ? [{item: write(key), isValue: true, key}] : []),
    ]);
}

export type TextPart = {value: string; isValue: false};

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
