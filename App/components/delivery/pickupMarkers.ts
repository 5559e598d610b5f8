import {Constants} from 'App/config/Constants';
import {createMarkerTexts} from 'App/helpers/delivery/deliveryTexts';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import type {LatLon, Marker} from 'App/platform/map/markers';
import type {CityDelivery} from 'App/store/order/delivery';

/** Undefined for points that have only an address. */
export const getPointCoordinates = ({pos}: PickupPointEntry): LatLon | undefined =>
  pos.latitude && pos.longitude ? {lat: pos.latitude, lon: pos.longitude} : undefined;

/**
 * Returns the stacking order of overlapping markers: the marketplace's own points on top, then
 * other points of its group. Unavailable points and those of other groups are at the bottom.
 */
const getRank = ({isDisabled, group, isZV}: PickupPointEntry) => {
  if (isDisabled || group !== Constants.deliveryCodes.tavimart) {
    return 0;
  }
  return isZV ? 2 : 1;
};

/** Skips points without coordinates. */
export const toMarkers = (
  points: PickupPointEntry[],
  {disabledMapIconUrl, addressMapIconUrl}: NonNullable<CityDelivery['pickupIcons']> = {},
): Marker[] => {
  const writeText = createMarkerTexts();
  return points.flatMap(point => {
    const coordinates = getPointCoordinates(point);
    const {pickup_point_id: id, isDisabled, pickup_point, mapIconUrl} = point;
    const iconUrl = pickup_point?.mapIconUrl ?? mapIconUrl ?? addressMapIconUrl;
    return coordinates && id !== undefined
      ? {
          id,
          place: coordinates,
          picture: isDisabled ? disabledMapIconUrl : iconUrl,
          text: writeText(point),
          rank: getRank(point),
          isMuted: isDisabled,
        }
      : [];
  });
};
