import type {BlockRecord} from 'App/api/records/block';
import {toBlocks} from 'App/components/blocks/NestedBlocks';
import {isRecord} from 'App/helpers/server/coerce';
import type {PropKind} from './blockPropSheets';

const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

const parseRecord = (text: string) => {
  const value = parse(text);
  return isRecord(value) && !Array.isArray(value) ? value : undefined;
};

const parseList = (text: string) => {
  const value = parse(text);
  return Array.isArray(value) ? value : undefined;
};

const READERS: Record<PropKind, (text: string) => unknown> = {
  string: text => text,
  number: text => (Number.isNaN(Number(text)) ? undefined : Number(text)),
  boolean: text => ({true: true, false: false})[text.trim()],
  function: () => () => undefined,
  styles: parseRecord,
  Object: parseRecord,
  'Array<Object>': parseList,
  'switch | checkbox | checkmark | roundCheckmark | descriptionCheckmark': text => text,
};

/** Returns undefined if the text doesn't fit the type. */
export const readProp = (kind: PropKind, text: string): unknown => READERS[kind](text);

/** Returns an empty list if the pasted text is invalid. */
export const readBlocks = (text: string): BlockRecord[] =>
  text.startsWith('[') ? toBlocks(parseList(text)) : [];
