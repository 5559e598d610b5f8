import {type Fields, toRecord} from 'App/helpers/server/coerce';
import type {BlockPageData} from './useBlockPage';

/**
 * Splits off the last block of a page if it is a button. The screen renders its own buttons below
 * the page, with the props of this block.
 */
export const extractButton = (page: BlockPageData): {page: BlockPageData; button?: Fields} => {
  const {blocks} = page;
  const last = blocks?.at(-1);
  return last?.component === 'Button'
    ? {page: {...page, blocks: blocks?.slice(0, -1)}, button: toRecord(last.props)}
    : {page};
};
