import {type Fields, toRecord} from 'App/helpers/server/coerce';
import type {BlockPageData} from './useBlockPage';

/** The last block of some pages isn't drawn among the others: it stands for the buttons below them. */
export const extractButton = (page: BlockPageData): {page: BlockPageData; button?: Fields} => {
  const {blocks} = page;
  const last = blocks?.at(-1);
  return last?.component === 'Button'
    ? {page: {...page, blocks: blocks?.slice(0, -1)}, button: toRecord(last.props)}
    : {page};
};
