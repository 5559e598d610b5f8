// Import this first, so that the base map is prepared before the first map opens.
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
import {useEffect, useImperativeHandle, useRef, useState} from 'react';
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
type Sight = {center: LngLat; zoom?: number | undefined};

const toSight = ({lat, lon}: LatLon, zoom?: number): Sight => ({
  center: [lon, lat],
  zoom: zoom && toLibraryZoom(zoom),
});

export const MapCanvas = ({ref, ...props}: MapCanvasProps) => {
  const {start, markers = NO_MARKERS, chosen, position, coveredHeight = 0} = props;
  const camera = useRef<CameraRef>(null);
  const source = useRef<GeoJSONSourceRef>(null);
  const style = useBaseMap(props);
  const [isReady, setIsReady] = useState(false);

  const [first] = useState({
    ...toSight(start, props.startZoom ?? REGION_ZOOM),
    padding: {bottom: coveredHeight},
  });
  /** The view in which the map last stopped. */
  const sight = useRef<Sight>(first);
  const lastSight = useRef<Sight>(undefined);
  /** The view to which the app moves the map. Undefined after the user has moved the map. */
  const [goal, setGoal] = useState<Sight | undefined>(first);
  // Android ignores moves before the base map has loaded. Also move again if `coveredHeight`
  // changes, because the press that moves the map often opens a sheet over it.
  useEffect(() => {
    if (isReady && goal) {
      camera.current?.easeTo({...goal, padding: {bottom: coveredHeight}, duration: MOVE_MS});
    }
  }, [isReady, goal, coveredHeight]);

  const moveTo: MapHandle['moveTo'] = (place, zoom) => {
    lastSight.current = lastSight.current ?? sight.current;
    setGoal(toSight(place, zoom));
  };
  const moveBack = () => {
    if (lastSight.current) {
      setGoal(lastSight.current);
      lastSight.current = undefined;
    }
  };
  useImperativeHandle(ref, () => ({moveTo, moveBack}));

  const noticeMove = () => {
    lastSight.current = undefined;
    setGoal(undefined);
    props.onMove?.();
  };
  const press = async (event: NativeSyntheticEvent<PressEventWithFeatures>) => {
    event.stopPropagation();
    const [found] = event.nativeEvent.features;
    const {cluster_id: cluster, id} = found?.properties ?? {};
    if (cluster !== undefined && found?.geometry.type === 'Point') {
      const [lon = 0, lat = 0] = found.geometry.coordinates;
      const expansion = await source.current?.getClusterExpansionZoom(cluster);
      noticeMove();
      setGoal({center: [lon, lat], zoom: getClusterZoom(sight.current.zoom, expansion)});
    } else if (id !== undefined) {
      props.onPressMarker?.(id);
    }
  };

  const addresses = new Set(markers.flatMap(({picture}) => picture ?? []));
  const pictures = Object.fromEntries(
    [...addresses].map(uri => [uri, {source: {uri, scale: PICTURE_SCALE}}]),
  );
  const layers = createMarkerLayers(props.isDarkMode);
  const draw = (name: string) =>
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
        onRegionWillChange={({nativeEvent}) => nativeEvent.userInteraction && noticeMove()}
        onRegionDidChange={({nativeEvent: {center, zoom}}) => {
          sight.current = {center, zoom};
          props.onRest?.({lat: center[1], lon: center[0]});
        }}
        onDidFinishLoadingStyle={() => {
          setIsReady(true);
          props.onReady();
        }}
        onDidFailLoadingMap={props.onFail}
      >
        <Camera ref={camera} initialViewState={first} />
        <Images images={{...PICTURES, ...pictures}} />
        <GeoJSONSource
          ref={source}
          id="markers"
          data={toFeatures(markers)}
          onPress={press}
          hitbox={HITBOX}
          {...CLUSTERS}
        >
          {draw('markers')}
        </GeoJSONSource>
        {/* Without `onPress`, because this source would also get the presses on everything
            around the user. */}
        <GeoJSONSource id="position" data={toPositionFeatures(position)}>
          {draw('position')}
        </GeoJSONSource>
        <GeoJSONSource
          id="chosen"
          data={toChosenFeatures(markers, chosen)}
          onPress={press}
          hitbox={HITBOX}
        >
          {draw('chosen')}
        </GeoJSONSource>
      </LibraryMap>
    )
  );
};
