import {getTownStyle, prepareTown, TOWN_FONT} from 'App/fixtures/map/townStyle';
import type {getBaseMap as getServersMap} from './baseMap';

// Ahead of the first map: a map server has its map ready, too.
setTimeout(() => prepareTown());

export const MARKER_FONT = TOWN_FONT;

/** The sample shop's own map, without a network. */
export const getBaseMap: typeof getServersMap = getTownStyle;
