// Markers and layers of the map, the same on phones and in browsers. The layers follow the style
// specification that both map libraries support.
import {Colors} from 'App/theme/Colors';
import {getTheme} from 'App/theme/theme';
import type {LayerSpecification} from '@maplibre/maplibre-gl-style-spec';
import type {Feature, FeatureCollection} from 'geojson';
import {MARKER_FONT} from './baseMap';

export type LatLon = {lat: number; lon: number};

export type Marker = {
  id: number;
  place: LatLon;
  /**
   * URL of an image, which is shown 32 points wide. Phones support PNG and WebP. A pin if
   * undefined.
   */
  picture?: string;
  /**
   * Text below the marker, such as a price or a date. Only shown if there is room, or if the marker
   * is highlighted.
   */
  text?: string;
  /** Markers with a higher rank are on top. */
  rank?: number;
  /** Whether the place exists, but isn't available. */
  isMuted?: boolean;
};

/**
 * Converts a zoom level. Map services count in tiles of 256 points, but the map libraries in tiles
 * of 512.
 */
export const toLibraryZoom = (zoom: number) => zoom - 1;

const toFeature = ({lat, lon}: LatLon, properties: object): Feature => ({
  type: 'Feature',
  geometry: {type: 'Point', coordinates: [lon, lat]},
  properties,
});

const toMarkerFeature = ({id, place, picture, text = '', rank = 0, isMuted = false}: Marker) =>
  toFeature(place, {id, text, rank, isMuted, picture: picture ?? (isMuted ? 'muted' : 'pin')});

const collect = (features: Feature[]): FeatureCollection => ({type: 'FeatureCollection', features});

export const toFeatures = (markers: readonly Marker[]) => collect(markers.map(toMarkerFeature));

/**
 * Returns a copy of the highlighted marker for a separate source, so that other markers never hide
 * it.
 */
export const toChosenFeatures = (markers: readonly Marker[], chosen?: number) =>
  toFeatures(markers.filter(({id}) => id === chosen));

export const toPositionFeatures = (position?: LatLon) =>
  collect(position ? [toFeature(position, {})] : []);

/**
 * Combines markers that overlap or nearly touch each other, until a single street fills the screen.
 */
export const CLUSTERS = {cluster: true, clusterRadius: 44, clusterMaxZoom: 14};

/**
 * Returns the zoom after a press on a cluster. At the zoom `expansion`, the cluster splits, but its
 * markers are still close together. So zoom in further, to save the user more presses.
 */
export const getClusterZoom = (zoom = 0, expansion = 0) => Math.max(zoom + 2, expansion + 0.5);

type MarkerLayer = Extract<LayerSpecification, {source: string}>;

/** Radius of a marker's image, in points. */
const RADIUS = 16;
/** Space between a marker's image and its text, in points. */
const GAP = 8;
const TEXT_SIZE = 12;

const IS_CLUSTER = ['has', 'point_count'];
const IS_MARKER = ['!', IS_CLUSTER];

/** Returns the layers from bottom to top. The top layer is the first to get room for its text. */
export const createMarkerLayers = (isDarkMode: boolean): MarkerLayer[] => {
  const createLayers = (source: string, size: number) => [
    {
      id: `${source}-texts`,
      source,
      filter: ['all', IS_MARKER, ['!=', ['get', 'text'], '']],
      type: 'symbol',
      layout: {
        'icon-image': isDarkMode ? 'label-night' : 'label',
        'icon-text-fit': 'both',
        'icon-text-fit-padding': [3, 7, 3, 7],
        'icon-allow-overlap': source === 'chosen',
        'text-allow-overlap': source === 'chosen',
        // Texts with a low sort key get room first, but images with a high one are on top. So
        // negate the rank here.
        'symbol-sort-key': ['-', 0, ['get', 'rank']],
        'text-field': ['get', 'text'],
        'text-font': [MARKER_FONT],
        'text-size': TEXT_SIZE,
        'text-line-height': 1.15,
        'text-anchor': 'top',
        // In multiples of the text size.
        'text-offset': [0, (RADIUS * size + GAP) / TEXT_SIZE],
      },
      paint: {'text-color': getTheme(isDarkMode).text},
    },
    // Visible if the marker's image can't be loaded.
    {
      id: `${source}-dots`,
      source,
      filter: IS_MARKER,
      type: 'circle',
      paint: {
        'circle-color': ['case', ['get', 'isMuted'], Colors.grey38, Colors.taviBlue],
        'circle-radius': 6 * size,
      },
    },
    {
      id: source,
      source,
      filter: IS_MARKER,
      type: 'symbol',
      layout: {
        'icon-image': ['get', 'picture'],
        'icon-size': size,
        'icon-allow-overlap': true,
        'symbol-sort-key': ['get', 'rank'],
      },
    },
  ];
  return [
    ...createLayers('markers', 1),
    {
      id: 'clusters',
      source: 'markers',
      filter: IS_CLUSTER,
      type: 'circle',
      paint: {
        'circle-color': Colors.taviBlue,
        'circle-stroke-color': Colors.white,
        'circle-stroke-width': 2.5,
        'circle-radius': ['step', ['get', 'point_count'], 14, 10, 16, 50, 19, 200, 23],
      },
    },
    {
      id: 'counts',
      source: 'markers',
      filter: IS_CLUSTER,
      type: 'symbol',
      layout: {
        'text-field': ['get', 'point_count_abbreviated'],
        'text-font': [MARKER_FONT],
        'text-size': 13,
        'text-allow-overlap': true,
        // Keeps the text of neighbouring markers away from the circle.
        'text-padding': 10,
      },
      paint: {'text-color': Colors.white},
    },
    {
      id: 'user-ground',
      source: 'position',
      type: 'circle',
      paint: {'circle-color': Colors.red, 'circle-opacity': 0.16, 'circle-radius': 28},
    },
    {
      id: 'user',
      source: 'position',
      type: 'circle',
      paint: {
        'circle-color': Colors.red,
        'circle-radius': 7,
        'circle-stroke-color': Colors.white,
        'circle-stroke-width': 4,
      },
    },
    ...createLayers('chosen', 1.45),
  ] as unknown as MarkerLayer[];
};
