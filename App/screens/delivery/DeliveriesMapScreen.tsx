import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {getPointCoordinates} from 'App/components/delivery/pickupMarkers';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {loadMap} from 'App/components/ui/map/MarkerMap';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import type {LatLon} from 'App/platform/map/markers';
import {useDeliveryMethods} from 'App/screens/order/steps/delivery/useDeliveryMethods';
import {selectedCity} from 'App/store/location';
import {selectPickupPoints} from 'App/store/order/deliveryChoices';
import {useEffect, useEffectEvent, useState} from 'react';
import {PickupMap} from './PickupMap';

// Load the map as soon as this file is imported. The checkout preloads the file, so the map is
// loaded before the user opens it.
loadMap();

const CITY_ZOOM = 12.5;
const POINT_ZOOM = 16;

/** Map of the pickup points in the selected city. */
const DeliveriesMapScreen = ({route}: ScreenProps<'DeliveriesMapScreen'>) => {
  const {pointId} = route.params;
  const {id, latitude, longitude} = useAppSelector(selectedCity);
  const points = useAppSelector(selectPickupPoints);
  const {categories, hasFailed, load} = useDeliveryMethods();
  /**
   * Position of the user. Stored here, because `PickupMap` remounts when the user switches to the
   * city that they are in.
   */
  const [position, setPosition] = useState<LatLon>();
  const origin = usePressOrigin();
  const report = useEffectEvent(() => IvuAnalytics.mapView('pickup_point', origin.route));
  useEffect(() => report(), []);

  if (!categories) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader size={48} />;
  }
  const initialPoint = points.find(({pickup_point_id}) => pickup_point_id === pointId);
  const pointCoordinates = initialPoint && getPointCoordinates(initialPoint);
  // If the city's coordinates are unknown, start at one of its pickup points.
  const cityCoordinates =
    latitude && longitude
      ? {lat: Number(latitude), lon: Number(longitude)}
      : points.map(getPointCoordinates).find(Boolean);
  return (
    <PickupMap
      key={id}
      start={pointCoordinates ?? cityCoordinates}
      startZoom={pointCoordinates ? POINT_ZOOM : CITY_ZOOM}
      pointId={initialPoint && pointId}
      position={position}
      onFind={setPosition}
    />
  );
};

export default DeliveriesMapScreen;
