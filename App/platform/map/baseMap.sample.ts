import {getTownStyle, prepareTown, TOWN_FONT} from 'App/fixtures/map/townStyle';
import type {getBaseMap as getServersMap} from './baseMap';

// Prepare the map before it is opened, because the map of a real server would also be ready.
setTimeout(() => prepareTown());

export const MARKER_FONT = TOWN_FONT;

/** Returns the sample shop's own map, which works without a network. */
export const getBaseMap: typeof getServersMap = getTownStyle;
