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

/** A prop of a block as a developer has typed it; nothing if the text is of another kind. */
export const readProp = (kind: PropKind, text: string): unknown => READERS[kind](text);

/** The blocks of a pasted list; none while it can't be read. */
export const readBlocks = (text: string): BlockRecord[] =>
  text.startsWith('[') ? toBlocks(parseList(text)) : [];
