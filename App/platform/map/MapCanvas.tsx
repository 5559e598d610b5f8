// Run `baseMap` at once, because the sample shop prepares its map there. Otherwise, it would only
// run when a map is rendered (`inlineRequires` in `metro.config.js`).
import './baseMap';
import {
  Camera,
  type CameraRef,
  GeoJSONSource,
  type GeoJSONSourceRef,
  Images,
  Layer,
  Map as LibraryMap,
  type LngLat,
  type PressEventWithFeatures,
} from '@maplibre/maplibre-react-native';
import {uniq} from 'es-toolkit/array/uniq';
import {type RefObject, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {type NativeSyntheticEvent, StyleSheet} from 'react-native';
import {
  HIT_SLOP,
  type MapCanvasProps,
  type MapHandle,
  MOVE_MS,
  NO_MARKERS,
  REGION_ZOOM,
} from './mapProps';
import {
  CLUSTERS,
  createMarkerLayers,
  getClusterZoom,
  type LatLon,
  type Marker,
  toChosenFeatures,
  toFeatures,
  toLibraryZoom,
  toPositionFeatures,
} from './markers';
import {PICTURE_SCALE, PICTURES} from './pictures';
import {useBaseMap} from './useBaseMap';

const ATTRIBUTION = {top: 8, left: 8};
const HITBOX = {top: HIT_SLOP, right: HIT_SLOP, bottom: HIT_SLOP, left: HIT_SLOP};

/** Visible part of the map. If `zoom` is undefined, the map keeps its zoom. */
type MapView = {center: LngLat; zoom?: number | undefined};

const toView = ({lat, lon}: LatLon, zoom?: number): MapView => ({
  center: [lon, lat],
  zoom: zoom && toLibraryZoom(zoom),
});

const useCamera = (props: MapCanvasProps, isReady: boolean) => {
  const {start, startZoom, coveredHeight = 0} = props;
  const camera = useRef<CameraRef>(null);
  const [initialView] = useState({
    ...toView(start, startZoom ?? REGION_ZOOM),
    padding: {bottom: coveredHeight},
  });
  /** The view to which the app moves the map. Undefined after the user has moved the map. */
  const [targetView, setTargetView] = useState<MapView | undefined>(initialView);
  // Android ignores moves before the base map has loaded. Also move again if `coveredHeight`
  // changes, because the press that moves the map often opens a sheet over it.
  useEffect(() => {
    if (isReady && targetView) {
      camera.current?.easeTo({...targetView, padding: {bottom: coveredHeight}, duration: MOVE_MS});
    }
  }, [isReady, targetView, coveredHeight]);
  return {camera, initialView, setTargetView};
};

/**
 * Provides `moveTo` and `moveBack` through `ref`. Returns a function that turns off `moveBack` until
 * the next `moveTo`.
 */
const useMapHandle = (
  ref: MapCanvasProps['ref'],
  currentView: RefObject<MapView>,
  setTargetView: (view: MapView) => void,
) => {
  const previousView = useRef<MapView>(undefined);
  const moveTo: MapHandle['moveTo'] = (place, zoom) => {
    // Keep the view before the first move, so that `moveBack` returns to it even after several
    // moves.
    previousView.current = previousView.current ?? currentView.current;
    setTargetView(toView(place, zoom));
  };
  const moveBack = () => {
    if (previousView.current) {
      setTargetView(previousView.current);
      previousView.current = undefined;
    }
  };
  useImperativeHandle(ref, () => ({moveTo, moveBack}));
  return () => {
    previousView.current = undefined;
  };
};

const toImages = (markers: readonly Marker[]) => {
  const urls = uniq(markers.flatMap(({picture}) => picture ?? []));
  return Object.fromEntries(urls.map(uri => [uri, {source: {uri, scale: PICTURE_SCALE}}]));
};

export const MapCanvas = ({ref, ...props}: MapCanvasProps) => {
  const {markers = NO_MARKERS, chosen, position} = props;
  const source = useRef<GeoJSONSourceRef>(null);
  const style = useBaseMap(props);
  const [isReady, setIsReady] = useState(false);
  const {camera, initialView, setTargetView} = useCamera(props, isReady);
  /** The view in which the map last stopped. */
  const currentView = useRef<MapView>(initialView);
  const forgetPreviousView = useMapHandle(ref, currentView, setTargetView);

  const handleUserMove = () => {
    forgetPreviousView();
    setTargetView(undefined);
    props.onMove?.();
  };
  const press = async (event: NativeSyntheticEvent<PressEventWithFeatures>) => {
    event.stopPropagation();
    const [found] = event.nativeEvent.features;
    const {cluster_id: cluster, id} = found?.properties ?? {};
    if (cluster !== undefined && found?.geometry.type === 'Point') {
      const [lon = 0, lat = 0] = found.geometry.coordinates;
      const expansion = await source.current?.getClusterExpansionZoom(cluster);
      handleUserMove();
      setTargetView({
        center: [lon, lat],
        zoom: getClusterZoom(currentView.current.zoom, expansion),
      });
    } else if (id !== undefined) {
      props.onPressMarker?.(id);
    }
  };

  const layers = createMarkerLayers(props.isDarkMode);
  const renderLayers = (name: string) =>
    layers.filter(layer => layer.source === name).map(layer => <Layer key={layer.id} {...layer} />);

  return (
    style && (
      <LibraryMap
        style={StyleSheet.absoluteFill}
        mapStyle={style}
        attributionPosition={ATTRIBUTION}
        logo={false}
        compass={false}
        touchRotate={false}
        touchPitch={false}
        dragPan={!props.isFixed}
        onPress={({nativeEvent: {lngLat}}) => props.onPressMap?.({lat: lngLat[1], lon: lngLat[0]})}
        onRegionWillChange={({nativeEvent}) => nativeEvent.userInteraction && handleUserMove()}
        onRegionDidChange={({nativeEvent: {center, zoom}}) => {
          currentView.current = {center, zoom};
          props.onMoveEnd?.({lat: center[1], lon: center[0]});
        }}
        onDidFinishLoadingStyle={() => {
          setIsReady(true);
          props.onReady();
        }}
        onDidFailLoadingMap={props.onFail}
      >
        <Camera ref={camera} initialViewState={initialView} />
        <Images images={{...PICTURES, ...toImages(markers)}} />
        <GeoJSONSource
          ref={source}
          id="markers"
          data={toFeatures(markers)}
          onPress={press}
          hitbox={HITBOX}
          {...CLUSTERS}
        >
          {renderLayers('markers')}
        </GeoJSONSource>
        {/* Without `onPress`, because this source would also get the presses on everything
            around the user. */}
        <GeoJSONSource id="position" data={toPositionFeatures(position)}>
          {renderLayers('position')}
        </GeoJSONSource>
        <GeoJSONSource
          id="chosen"
          data={toChosenFeatures(markers, chosen)}
          onPress={press}
          hitbox={HITBOX}
        >
          {renderLayers('chosen')}
        </GeoJSONSource>
      </LibraryMap>
    )
  );
};
