import type {Ref} from 'react';
import type {LatLon, Marker} from './markers';

export type MapHandle = {
  /** Zooms as map services count them: 9 shows a region, 16 a street. Without one it stays. */
  moveTo: (place: LatLon, zoom?: number) => void;
  /** Back to what was seen before `moveTo`, unless the user has moved the map since. */
  moveBack: () => void;
};

export type MapProps = {
  ref?: Ref<MapHandle>;
  /** Where the map begins. */
  start: LatLon;
  startZoom?: number;
  /** A new list draws them all anew. */
  markers?: readonly Marker[];
  /** The marker that is highlighted. */
  chosen?: number;
  /** Where the user is. */
  position?: LatLon;
  /** How much of the map's lower part is covered: its middle is then the middle of the rest. */
  coveredHeight?: number;
  /** The finger doesn't drag it. */
  isFixed?: boolean;
  /** What the map server wants in place of `{key}` in its address. */
  serverKey?: string;
  onPressMarker?: (id: number) => void;
  /** Anywhere else. */
  onPressMap?: (place: LatLon) => void;
  /** The user begins to move the map. */
  onMove?: () => void;
  /** The map has come to rest, and this is its middle; after zooming it may be the same. */
  onRest?: (middle: LatLon) => void;
};

/** What the platforms draw. Screens use `MarkerMap`. */
export type MapCanvasProps = MapProps & {
  isDarkMode: boolean;
  onReady: () => void;
  /** The map under the markers can't be had. */
  onFail: () => void;
};

export const NO_MARKERS: readonly Marker[] = [];
export const REGION_ZOOM = 9;
export const MOVE_MS = 300;
/** How far beside a marker a press still counts: a finger doesn't hit its edge exactly. */
export const HIT_SLOP = 8;
