import type {Ref} from 'react';
import type {LatLon, Marker} from './markers';

export type MapHandle = {
  /**
   * Moves the map to a place. A zoom of 9 shows a region, and 16 a street. If undefined, the map
   * keeps its zoom.
   */
  moveTo: (place: LatLon, zoom?: number) => void;
  /** Returns to the view before `moveTo`, unless the user has moved the map since. */
  moveBack: () => void;
};

export type MapProps = {
  ref?: Ref<MapHandle>;
  /** Centre of the map when it opens. */
  start: LatLon;
  startZoom?: number;
  /** Pass the same array until the markers change, because a new one renders all markers again. */
  markers?: readonly Marker[];
  /** Id of the highlighted marker. */
  chosen?: number;
  /** The user's position. */
  position?: LatLon;
  /** Height of the sheet or panel over the bottom of the map. The map is centred above it. */
  coveredHeight?: number;
  /** Whether the user can't drag the map. */
  isFixed?: boolean;
  /** Key for the map server. Replaces `{key}` in its URL. */
  serverKey?: string;
  onPressMarker?: (id: number) => void;
  /** Called when the user presses the map outside the markers. */
  onPressMap?: (place: LatLon) => void;
  /** Called when the user starts to move the map or presses a cluster of markers. */
  onMove?: () => void;
  /**
   * Called with the centre of the map when it has stopped moving. After zooming, this may be the
   * same centre as before.
   */
  onMoveEnd?: (middle: LatLon) => void;
};

/** Props of the map on each platform. Screens use `MarkerMap`. */
export type MapCanvasProps = MapProps & {
  isDarkMode: boolean;
  onReady: () => void;
  /** Called if the base map can't be loaded. */
  onFail: () => void;
};

export const NO_MARKERS: readonly Marker[] = [];
export const REGION_ZOOM = 9;
export const MOVE_MS = 300;
/**
 * Distance from a marker at which a press still counts, because a finger doesn't hit the edge
 * exactly.
 */
export const HIT_SLOP = 8;
