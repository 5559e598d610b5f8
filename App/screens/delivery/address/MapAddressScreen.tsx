import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {MyLocation} from 'App/components/delivery/MyLocation';
import {useCityRecord} from 'App/components/delivery/useCityRecord';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {loadMap, MarkerMap} from 'App/components/ui/map/MarkerMap';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import type {MapHandle} from 'App/platform/map/mapProps';
import type {LatLon} from 'App/platform/map/markers';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type RefObject, useEffect, useEffectEvent, useRef, useState} from 'react';
import {View} from 'react-native';
import {PANEL_EDGE, PlacePanel} from './PlacePanel';
import {SavedAddresses, useSavedAddresses} from './SavedAddresses';
import {useSelectedPlace} from './useSelectedPlace';

// Load the map as soon as this file is imported. The checkout preloads the file, so the map is
// loaded before the user opens it.
loadMap();

const HOUSE_ZOOM = 18;
const CITY_ZOOM = 14;

const isSame = (one: LatLon | undefined, other: LatLon) =>
  !!one && Math.abs(one.lat - other.lat) < 1e-6 && Math.abs(one.lon - other.lon) < 1e-6;

/**
 * Keeps the centre of the map and the selected place the same: if the user moves the map, looks up
 * the place in its centre. If they select a place elsewhere, moves the map there.
 */
const useMapPlace = (
  map: RefObject<MapHandle | null>,
  {place, input, lookUpPlace}: ReturnType<typeof useSelectedPlace>,
) => {
  /** Whether the user is moving the map. Until it stops, the address under the pin is unknown. */
  const [isMoving, setIsMoving] = useState(false);
  const point = place?.point;
  // Don't move the map to a place that was selected on it, because that place is in the centre
  // already.
  const isFromMap = !!input && 'point' in input;
  useEffect(() => {
    if (point && !isFromMap) {
      map.current?.moveTo(point, HOUSE_ZOOM);
    }
  }, [point, isFromMap, map]);
  return {
    isMoving,
    hasPin: isMoving || isFromMap || !!point,
    handleMove: () => setIsMoving(true),
    handleMoveEnd: (centre: LatLon) => {
      // Ignore movements that the app has started.
      if (!isMoving) {
        return;
      }
      setIsMoving(false);
      if (!isSame(point, centre)) {
        lookUpPlace({point: centre});
      }
    },
    /** Selects a place on the map. If there was none, also zooms in until houses are visible. */
    pointTo: (target: LatLon, zoom = point ? undefined : HOUSE_ZOOM) => {
      map.current?.moveTo(target, zoom);
      lookUpPlace({point: target});
    },
  };
};

/**
 * Selection of the courier's destination. The pin, the address field and the delivery services
 * always belong to the same place.
 */
const MapAddressScreen = ({route}: ScreenProps<'MapAddress'>) => {
  const dispatch = useAppDispatch();
  const map = useRef<MapHandle>(null);
  const selectedPlace = useSelectedPlace();
  const point = selectedPlace.place?.point;
  const addresses = useSavedAddresses();
  const cityRecord = useCityRecord('latitude', 'longitude');
  const {latitude, longitude} = cityRecord.city;
  const [position, setPosition] = useState<LatLon>();

  const report = useEffectEvent(() => IvuAnalytics.mapView('adress_delivery', route));
  useEffect(() => report(), []);

  const {isMoving, hasPin, handleMove, handleMoveEnd, pointTo} = useMapPlace(map, selectedPlace);

  const showLocationError = () =>
    dispatch(
      stuffActions.showToastMessage({
        toastType: Constants.toastType.warning,
        text: 'Не удалось определить, где вы. Выберите место на карте.',
      }),
    );

  const renderMap = () => {
    if (!point && !cityRecord.isComplete) {
      return cityRecord.isLoading ? (
        <Loader />
      ) : (
        <RetryButton onPress={cityRecord.load} isOnlyStub />
      );
    }
    return (
      <MarkerMap
        ref={map}
        start={point ?? {lat: Number(latitude), lon: Number(longitude)}}
        startZoom={point ? HOUSE_ZOOM : CITY_ZOOM}
        hasPin={hasPin}
        position={position}
        coveredHeight={PANEL_EDGE}
        onPressMap={target => {
          IvuAnalytics.checkoutPickupPointTapOnMap();
          pointTo(target);
        }}
        onMove={handleMove}
        onMoveEnd={handleMoveEnd}
      />
    );
  };
  return (
    <View style={ApplicationStyles.flex}>
      <View style={ApplicationStyles.flex}>
        {renderMap()}
        {addresses.length > 0 && (
          <SavedAddresses addresses={addresses} onPress={selectedPlace.lookUpPlace} />
        )}
        <MyLocation
          withAddresses={addresses.length > 0}
          pageType="map_address"
          onPress={({coords}) => {
            const found = {lat: coords.latitude, lon: coords.longitude};
            setPosition(found);
            pointTo(found, HOUSE_ZOOM);
          }}
          onError={showLocationError}
        />
      </View>
      <PlacePanel selectedPlace={selectedPlace} isMoving={isMoving} />
    </View>
  );
};

export default MapAddressScreen;
