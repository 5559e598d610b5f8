import type {OurTrademarksGroup, TrademarkListItem} from 'App/api/records/trademark';
import {deviceConfig} from 'App/config/deviceConfig';
import {chunk} from 'es-toolkit/array/chunk';

/** Line of the list: a heading, or trademarks side by side. */
export type TrademarkLine = {title: string} | {trademarks: TrademarkListItem[]};

const TABLET_COLUMNS = 3;

/**
 * The marketplace's own trademarks have long descriptions, so narrow phones show only one per line.
 */
export const getOwnColumns = (width: number) =>
  deviceConfig.isTablet ? TABLET_COLUMNS : width >= 480 ? 2 : 1;
export const OTHER_COLUMNS = deviceConfig.isTablet ? TABLET_COLUMNS : 2;

export const toLines = (trademarks: TrademarkListItem[], columns: number): TrademarkLine[] =>
  chunk(trademarks, columns).map(line => ({trademarks: line}));

export const toGroupLines = (groups: OurTrademarksGroup[], columns: number): TrademarkLine[] =>
  groups.flatMap(({category = '', items = []}) => [{title: category}, ...toLines(items, columns)]);
