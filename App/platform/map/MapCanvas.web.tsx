// Run `baseMap` at once, because `baseMap.sample.ts` prepares the map of the sample shop. Otherwise,
// it would only run when a map is rendered (`inlineRequires` in `metro.config.js`).
import './baseMap';
import {TimeDelay} from 'App/config/TimeDelay';
import {loadPictures} from 'App/platform/pictures/loadPictures';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {retry} from 'es-toolkit/function/retry';
import {
  AttributionControl,
  clearPrewarmedResources,
  type EaseToOptions,
  type GeoJSONSource,
  getGlobalDispatcher,
  getVersion,
  Map as LibraryMap,
  type MapMouseEvent,
  prewarm,
  setWorkerUrl,
} from 'maplibre-gl';
import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react';
import {View} from 'react-native';
import {loadPicture} from './loadPicture';
import type {MapCanvas as NativeMapCanvas} from './MapCanvas';
import {
  HIT_SLOP,
  type MapCanvasProps,
  type MapHandle,
  type MapProps,
  MOVE_MS,
  NO_MARKERS,
  REGION_ZOOM,
} from './mapProps';
import {
  CLUSTERS,
  createMarkerLayers,
  getClusterZoom,
  toChosenFeatures,
  toFeatures,
  toLibraryZoom,
  toPositionFeatures,
} from './markers';
import {PICTURES} from './pictures';
import {useBaseMap} from './useBaseMap';

// Set the URL of the library's web worker, because the bundler can't find the file.
setWorkerUrl(`/maplibre-gl-worker.mjs?${getVersion()}`);
const worker = getGlobalDispatcher();
// Remove a worker whose file has failed to load. Otherwise, the library would keep it, and all maps
// would stay blank.
worker.on('error', clearPrewarmedResources);

/**
 * Starts the library's web worker, without which maps stay blank. Tries again once if its file
 * fails to load.
 */
const startWorker = () =>
  retry(
    async () => {
      prewarm();
      // Wait until the worker runs. It then responds to any message, even to an unknown one.
      await worker.broadcast('ready', undefined);
    },
    {retries: 1, delay: TimeDelay.delay500},
  );
// Ignore errors here, because the first map tries again.
startWorker().catch(() => undefined);
// Load the images of the markers in advance, because markers only appear with their image.
loadPictures(Object.values(PICTURES));

/**
 * All styles that a map without buttons needs, instead of the library's 71 kB. `blur(0)` is
 * invisible, but works around a problem in Chromium: if something opaque covers the bottom of the
 * map, a strip of the same height at the top stays blank.
 */
const STYLES = `
  .maplibregl-map { position: relative; overflow: hidden; filter: blur(0); font: 10px/16px system-ui, sans-serif; }
  .maplibregl-canvas { position: absolute; left: 0; top: 0; outline-offset: -3px; }
  .maplibregl-canvas-container { touch-action: none; cursor: grab; }
  .maplibregl-canvas-container:active { cursor: grabbing; }
  .maplibregl-ctrl-top-left { position: absolute; left: 0; top: 0; }
  .maplibregl-ctrl-attrib { padding: 0 6px; color: #1b1d23; background: #ffffffb0; }
  .maplibregl-ctrl-attrib a { color: inherit; }
  .maplibregl-attrib-empty, .maplibregl-ctrl-attrib-button, .maplibregl-ctrl-bottom-left,
  .maplibregl-ctrl-top-right, .maplibregl-ctrl-bottom-right { display: none; }
`;

const PRESSABLE = ['chosen', 'chosen-texts', 'markers', 'markers-texts', 'clusters'];

/** Creates the map without markers. Throws if the browser doesn't support WebGL. */
const createMap = (
  container: HTMLElement,
  {start, startZoom = REGION_ZOOM, coveredHeight = 0}: MapProps,
) => {
  const created = new LibraryMap({
    container,
    center: [start.lon, start.lat],
    zoom: toLibraryZoom(startZoom),
    attributionControl: false,
    dragRotate: false,
    touchPitch: false,
    pitchWithRotate: false,
    fadeDuration: 0,
    locale: {'Map.Title': 'Карта'},
  });
  // Show `start` in the middle of the part that no sheet covers.
  created.panBy([0, coveredHeight / 2], {duration: 0});
  created.addControl(new AttributionControl({compact: false}), 'top-left');
  created.touchZoomRotate.disableRotation();
  created.keyboard.disableRotation();
  created.setMissingStyleImageResolver(async name => {
    const picture = await loadPicture(name);
    // Several tiles request the same image, so another tile may have added the image by now.
    if (picture && !created.hasImage(name)) {
      created.addImage(name, picture, {pixelRatio: 3});
    }
  });
  return created;
};

/**
 * Returns the coordinates in the middle of the part that no sheet covers. Calculates them from the
 * map's centre, because the map's element has no size while another page is open on top.
 */
const findMiddle = (map: LibraryMap, coveredHeight: number) => {
  const {x, y} = map.project(map.getCenter());
  return map.unproject([x, y - coveredHeight / 2]);
};

/**
 * `ease` moves the map so that its target is in the middle of the part that no sheet covers, even
 * if `coveredHeight` changes in the meantime. Call `endMovement` when the map has stopped.
 */
const useCamera = (map: LibraryMap | undefined, coveredHeight: number) => {
  /**
   * Target of the current movement. If a new movement sets only some of these values, the others
   * stay.
   */
  const movement = useRef<EaseToOptions>({});
  const ease = (change: EaseToOptions) => {
    movement.current = {...movement.current, ...change, offset: [0, -coveredHeight / 2]};
    // Always pass the same `easeId`. Otherwise, the interrupted movement would fire `moveend`,
    // which clears the new target.
    map?.easeTo({...movement.current, duration: MOVE_MS, easeId: 'own'});
  };
  const endMovement = () => {
    movement.current = {};
  };

  const lastCovered = useRef(coveredHeight);
  /** Keeps the same place in the middle of the uncovered part after `coveredHeight` has changed. */
  const recentre = useEffectEvent((target: LibraryMap) => {
    const {center} = movement.current;
    // Don't interrupt the user while they move the map. Only the app's movements set `center`.
    if (center || !target.isMoving()) {
      ease({center: center ?? findMiddle(target, lastCovered.current)});
    }
  });
  useEffect(() => {
    if (map && lastCovered.current !== coveredHeight) {
      recentre(map);
      lastCovered.current = coveredHeight;
    }
  }, [map, coveredHeight]);

  return {ease, endMovement};
};

/** Returns a function that turns off `moveBack` until the next `moveTo`. */
const useMapHandle = (
  ref: MapProps['ref'],
  map: LibraryMap | undefined,
  coveredHeight: number,
  ease: (change: EaseToOptions) => void,
) => {
  const previousView = useRef<EaseToOptions>(undefined);
  const moveTo: MapHandle['moveTo'] = ({lat, lon}, zoom) => {
    if (map) {
      // Keep the view before the first move, so that `moveBack` returns to it even after several
      // moves.
      previousView.current = previousView.current ?? {
        center: findMiddle(map, coveredHeight),
        zoom: map.getZoom(),
      };
      ease({center: [lon, lat], zoom: zoom === undefined ? map.getZoom() : toLibraryZoom(zoom)});
    }
  };
  const moveBack = () => {
    if (previousView.current) {
      ease(previousView.current);
      previousView.current = undefined;
    }
  };
  useImperativeHandle(ref, () => ({moveTo, moveBack}));
  return () => {
    previousView.current = undefined;
  };
};

const addMarkers = (
  map: LibraryMap,
  {markers = NO_MARKERS, chosen, position, isDarkMode}: MapCanvasProps,
) => {
  map.addSource('markers', {type: 'geojson', data: toFeatures(markers), ...CLUSTERS});
  map.addSource('position', {type: 'geojson', data: toPositionFeatures(position)});
  map.addSource('chosen', {type: 'geojson', data: toChosenFeatures(markers, chosen)});
  for (const layer of createMarkerLayers(isDarkMode)) {
    map.addLayer(layer);
  }
};

/** Returns the marker or cluster at a pressed point, or close to it. */
const findPressed = (map: LibraryMap, {x, y}: MapMouseEvent['point']) => {
  const area: [[number, number], [number, number]] = [
    [x - HIT_SLOP, y - HIT_SLOP],
    [x + HIT_SLOP, y + HIT_SLOP],
  ];
  const [found] = map.queryRenderedFeatures(area, {layers: PRESSABLE});
  return found;
};

const useMapUpdates = (
  map: LibraryMap | undefined,
  style: ReturnType<typeof useBaseMap>,
  {markers = NO_MARKERS, chosen, position, isFixed}: MapProps,
) => {
  useEffect(() => {
    if (style) {
      map?.setStyle(style, {diff: false});
    }
  }, [map, style]);
  useEffect(() => {
    map?.getSource<GeoJSONSource>('markers')?.setData(toFeatures(markers));
  }, [map, markers]);
  useEffect(() => {
    map?.getSource<GeoJSONSource>('position')?.setData(toPositionFeatures(position));
  }, [map, position]);
  useEffect(() => {
    map?.getSource<GeoJSONSource>('chosen')?.setData(toChosenFeatures(markers, chosen));
  }, [map, markers, chosen]);
  useEffect(() => {
    map?.dragPan[isFixed ? 'disable' : 'enable']();
  }, [map, isFixed]);
};

export const MapCanvas: typeof NativeMapCanvas = ({ref, ...props}) => {
  const {coveredHeight = 0} = props;
  const frame = useRef<View>(null);
  const [map, setMap] = useState<LibraryMap>();
  const style = useBaseMap(props, startWorker);
  const {ease, endMovement} = useCamera(map, coveredHeight);
  const forgetPreviousView = useMapHandle(ref, map, coveredHeight, ease);

  const handleUserMove = () => {
    forgetPreviousView();
    props.onMove?.();
  };
  const press = useEffectEvent(async ({target, point, lngLat}: MapMouseEvent) => {
    const found = findPressed(target, point);
    const {cluster_id: cluster, id} = found?.properties ?? {};
    if (cluster !== undefined && found?.geometry.type === 'Point') {
      const [lon = 0, lat = 0] = found.geometry.coordinates;
      const source = target.getSource<GeoJSONSource>('markers');
      const zoom = await source?.getClusterExpansionZoom(cluster);
      handleUserMove();
      ease({center: [lon, lat], zoom: getClusterZoom(target.getZoom(), zoom)});
    } else if (id !== undefined) {
      props.onPressMarker?.(id);
    } else {
      props.onPressMap?.({lat: lngLat.lat, lon: lngLat.lng});
    }
  });
  const handleMoveStart = useEffectEvent(({originalEvent}: {originalEvent?: unknown}) => {
    // Moves by the app have no original event.
    if (originalEvent) {
      handleUserMove();
    }
  });
  const handleMoveEnd = useEffectEvent((target: LibraryMap) => {
    endMovement();
    const {lat, lng: lon} = findMiddle(target, coveredHeight);
    props.onMoveEnd?.({lat, lon});
  });
  const handleStyleLoad = useEffectEvent((target: LibraryMap) => {
    addMarkers(target, props);
    props.onReady();
  });
  const fail = useEffectEvent(() => props.onFail());

  const create = useEffectEvent((container: HTMLElement) => createMap(container, props));
  useEffect(() => {
    let created: LibraryMap;
    try {
      created = create(frame.current as unknown as HTMLElement);
    } catch {
      // The browser doesn't support WebGL.
      fail();
      return;
    }
    let hasStyle = false;
    created.on('style.load', () => {
      hasStyle = true;
      handleStyleLoad(created);
    });
    // Later errors, such as a missing tile, leave the map usable.
    created.on('error', () => hasStyle || fail());
    created.on('click', event => press(event));
    created.on('movestart', event => handleMoveStart(event));
    created.on('moveend', () => handleMoveEnd(created));
    setMap(created);
    return () => created.remove();
  }, []);
  useMapUpdates(map, style, props);

  return (
    <>
      <style>{STYLES}</style>
      <View ref={frame} style={ApplicationStyles.flex} />
    </>
  );
};
