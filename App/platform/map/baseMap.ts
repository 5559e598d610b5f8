import {settings} from 'App/config/settings';
import type {StyleSpecification} from '@maplibre/maplibre-gl-style-spec';
import type {LatLon} from './markers';

/** The font of the texts at markers. Phones draw no markers when the map server doesn't have it. */
export const MARKER_FONT = settings.mapFont;

/** The map under the markers: the address of a map server's style. */
export const getBaseMap = async (
  _start: LatLon,
  isDarkMode: boolean,
  serverKey = '',
): Promise<StyleSpecification | string> =>
  (isDarkMode ? settings.nightMapStyle : settings.mapStyle).replace(
    '{key}',
    encodeURIComponent(serverKey),
  );
