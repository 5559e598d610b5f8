// The base map begins to get ready as soon as this file is loaded, ahead of the first map.
import './baseMap';
import {
  Camera,
  type CameraRef,
  GeoJSONSource,
  type GeoJSONSourceRef,
  Images,
  Layer,
  Map as LibraryMap,
  type MapRef,
  type PressEventWithFeatures,
} from '@maplibre/maplibre-react-native';
import {useImperativeHandle, useRef} from 'react';
import {type NativeSyntheticEvent, StyleSheet} from 'react-native';
import {
  type MapCanvasProps,
  type MapHandle,
  MOVE_MS,
  NO_MARKERS,
  REACH,
  REGION_ZOOM,
} from './mapProps';
import {
  CLUSTERS,
  createMarkerLayers,
  getOpenedZoom,
  toChosenFeatures,
  toFeatures,
  toLibraryZoom,
  toPositionFeatures,
} from './markers';
import {PICTURE_SCALE, PICTURES} from './pictures';
import {useBaseMap} from './useBaseMap';

const ATTRIBUTION = {top: 8, left: 8};
const HITBOX = {top: REACH, right: REACH, bottom: REACH, left: REACH};

export const MapCanvas = ({ref, ...props}: MapCanvasProps) => {
  const {start, markers = NO_MARKERS, chosen, position, coveredHeight = 0} = props;
  const map = useRef<MapRef>(null);
  const camera = useRef<CameraRef>(null);
  const source = useRef<GeoJSONSourceRef>(null);
  const lastView = useRef<{center: [number, number]; zoom: number}>(undefined);
  const style = useBaseMap(props);

  const moveTo: MapHandle['moveTo'] = async ({lat, lon}, zoom) => {
    const view = await map.current?.getViewState();
    if (view) {
      lastView.current = lastView.current ?? {
        center: [view.center[0], view.center[1]],
        zoom: view.zoom,
      };
      camera.current?.easeTo({
        center: [lon, lat],
        zoom: zoom === undefined ? view.zoom : toLibraryZoom(zoom),
        duration: MOVE_MS,
      });
    }
  };
  const moveBack = () => {
    if (lastView.current) {
      camera.current?.easeTo({...lastView.current, duration: MOVE_MS});
      lastView.current = undefined;
    }
  };
  useImperativeHandle(ref, () => ({moveTo, moveBack}));

  const noticeMove = () => {
    lastView.current = undefined;
    props.onMove?.();
  };
  const press = async (event: NativeSyntheticEvent<PressEventWithFeatures>) => {
    event.stopPropagation();
    const [found] = event.nativeEvent.features;
    const {cluster_id: cluster, id} = found?.properties ?? {};
    if (cluster !== undefined && found?.geometry.type === 'Point') {
      const [lon = 0, lat = 0] = found.geometry.coordinates;
      const expansion = await source.current?.getClusterExpansionZoom(cluster);
      const view = await map.current?.getViewState();
      noticeMove();
      const zoom = getOpenedZoom(view?.zoom, expansion);
      camera.current?.easeTo({center: [lon, lat], zoom, duration: MOVE_MS});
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
        ref={map}
        style={StyleSheet.absoluteFill}
        mapStyle={style}
        attributionPosition={ATTRIBUTION}
        logo={false}
        compass={false}
        touchRotate={false}
        touchPitch={false}
        dragPan={!props.isFixed}
        contentInset={{bottom: coveredHeight}}
        onPress={({nativeEvent: {lngLat}}) => props.onPressMap?.({lat: lngLat[1], lon: lngLat[0]})}
        onRegionWillChange={({nativeEvent}) => nativeEvent.userInteraction && noticeMove()}
        onRegionDidChange={({nativeEvent: {center}}) =>
          props.onRest?.({lat: center[1], lon: center[0]})
        }
        onDidFinishLoadingStyle={props.onReady}
        onDidFailLoadingMap={props.onFail}
      >
        <Camera
          ref={camera}
          initialViewState={{
            center: [start.lon, start.lat],
            zoom: toLibraryZoom(props.startZoom ?? REGION_ZOOM),
          }}
        />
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
        {/* With a handler it would take the presses on all that lies around the user. */}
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
