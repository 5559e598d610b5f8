import {settings} from 'App/config/settings';
import type {StyleSpecification} from '@maplibre/maplibre-gl-style-spec';
import type {LatLon} from './markers';

/**
 * Font for the text of markers. Phones don't render any markers if the map server lacks this font.
 */
export const MARKER_FONT = settings.mapFont;

/**
 * Returns the URL of the base map's style on the map server. Only the sample shop's version of this
 * function needs the start position.
 */
export const getBaseMap = async (
  _start: LatLon,
  isDarkMode: boolean,
  serverKey = '',
): Promise<StyleSpecification | string> =>
  (isDarkMode ? settings.nightMapStyle : settings.mapStyle).replace(
    '{key}',
    encodeURIComponent(serverKey),
  );
