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
import {useImperativeHandle, useLayoutEffect, useRef, useState} from 'react';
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
  /** Android forgets a move that comes before the base map, or ends the app. */
  const isThere = useRef(false);
  const waiting = useRef<() => void>(undefined);

  /** An iPhone's map leaps, and stops on its way, when its inset changes: so each move is told what else is covered. */
  const [inset] = useState({bottom: coveredHeight});
  const covered = useRef(coveredHeight);
  useLayoutEffect(() => {
    covered.current = coveredHeight;
  }, [coveredHeight]);
  const ease = (view: {center: [number, number]; zoom: number}) => {
    const padding = {bottom: Math.max(0, covered.current - inset.bottom)};
    camera.current?.easeTo({...view, padding, duration: MOVE_MS});
  };

  const moveTo: MapHandle['moveTo'] = async ({lat, lon}, zoom) => {
    if (!isThere.current) {
      waiting.current = () => moveTo({lat, lon}, zoom);
      return;
    }
    const view = await map.current?.getViewState();
    if (view) {
      lastView.current = lastView.current ?? {
        center: [view.center[0], view.center[1]],
        zoom: view.zoom,
      };
      ease({center: [lon, lat], zoom: zoom === undefined ? view.zoom : toLibraryZoom(zoom)});
    }
  };
  const moveBack = () => {
    waiting.current = undefined;
    if (lastView.current) {
      ease(lastView.current);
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
      ease({center: [lon, lat], zoom: getOpenedZoom(view?.zoom, expansion)});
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
        contentInset={inset}
        onPress={({nativeEvent: {lngLat}}) => props.onPressMap?.({lat: lngLat[1], lon: lngLat[0]})}
        onRegionWillChange={({nativeEvent}) => nativeEvent.userInteraction && noticeMove()}
        onRegionDidChange={({nativeEvent: {center}}) =>
          props.onRest?.({lat: center[1], lon: center[0]})
        }
        onDidFinishLoadingStyle={() => {
          isThere.current = true;
          waiting.current?.();
          waiting.current = undefined;
          props.onReady();
        }}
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
