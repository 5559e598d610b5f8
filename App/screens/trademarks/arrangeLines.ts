import type {OurTrademarksGroup, TrademarkListItem} from 'App/api/records/trademark';
import {deviceConfig} from 'App/config/deviceConfig';
import {chunk} from 'es-toolkit/array/chunk';

/** A heading, or the trademarks that stand side by side. */
export type TrademarkLine = {title: string} | {trademarks: TrademarkListItem[]};

const TABLET_COLUMNS = 3;

/** The marketplace's own trademarks have long descriptions: a narrow phone shows one in a line. */
export const getOwnColumns = (width: number) =>
  deviceConfig.isTablet ? TABLET_COLUMNS : width >= 480 ? 2 : 1;
export const OTHER_COLUMNS = deviceConfig.isTablet ? TABLET_COLUMNS : 2;

export const toLines = (trademarks: TrademarkListItem[], columns: number): TrademarkLine[] =>
  chunk(trademarks, columns).map(line => ({trademarks: line}));

export const toGroupLines = (groups: OurTrademarksGroup[], columns: number): TrademarkLine[] =>
  groups.flatMap(({category = '', items = []}) => [{title: category}, ...toLines(items, columns)]);
