import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {getPointCoordinates} from 'App/components/delivery/pickupMarkers';
import {useMapSheet} from 'App/components/delivery/useMapSheet';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useEscape} from 'App/helpers/hooks/useEscape';
import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import type {MapHandle} from 'App/platform/map/mapProps';
import {type RefObject, useEffect, useRef, useState} from 'react';
import {Keyboard} from 'react-native';

const ZOOM = 16;
/** What is seen of the sheet at least: the search, or the address and the button. */
const SEARCH_HEIGHT = 80;
const POINT_HEIGHT = 168;

/** Where the buyer has found the point that is open, and how high the list stood: there he goes back to. */
type Opened = {
  id?: number;
  /** Several services may hand over at one point, each at its own price. Absent: any of them. */
  serviceId?: number;
  from: 'map' | 'list' | 'search';
  stop: number;
};

const reportClose = ({from}: Opened) => {
  if (from === 'map') {
    IvuAnalytics.checkoutPickupPointMapClose('close');
  } else if (from === 'search') {
    IvuAnalytics.checkoutPickupPointSearchClose(['close']);
  } else {
    IvuAnalytics.checkoutPickupPointListClose(['close']);
  }
};

/** Half of a list counts as open, half of a point doesn't. */
const useReportedSheet = (stop: number, hasPoint: boolean) => {
  const reported = useRef('close');
  useEffect(() => {
    const position = stop ? 'open' : 'close';
    if (position !== reported.current && !(hasPoint && stop === 1)) {
      reported.current = position;
      IvuAnalytics.checkoutPickupPointBottomSheet(position);
    }
  }, [stop, hasPoint]);
};

/** One of the shown points takes the list's place in the sheet, and the map's middle. */
export const useOpenedPoint = (
  shown: PickupPointEntry[],
  map: RefObject<MapHandle | null>,
  firstId?: number,
) => {
  const [opened, setOpened] = useState<Opened | undefined>(
    firstId === undefined ? undefined : {id: firstId, from: 'list', stop: 0},
  );
  const point =
    opened &&
    shown.find(
      ({id: serviceId, pickup_point_id}) =>
        pickup_point_id === opened.id && serviceId === (opened.serviceId ?? serviceId),
    );
  const sheet = useMapSheet(point ? POINT_HEIGHT : SEARCH_HEIGHT, point ? 1 : 0);
  const {snapIndex, moveTo} = sheet;
  useReportedSheet(snapIndex, !!point);
  useEffect(() => {
    if (firstId !== undefined) {
      IvuAnalytics.checkoutPickupPointClick(String(firstId), true, false);
    }
  }, [firstId]);

  const open = (found: PickupPointEntry, from: Opened['from']) => {
    // The search may still have it, and it would lie over the point.
    Keyboard.dismiss();
    const {pickup_point_id: id, id: serviceId} = found;
    // Its pin stands for each service that hands over there, and doesn't change the chosen one.
    if (point && id === point.pickup_point_id) {
      return;
    }
    setOpened({id, serviceId, from, stop: point ? (opened?.stop ?? 0) : snapIndex});
    moveTo(1);
    const place = getPointCoordinates(found);
    if (place) {
      map.current?.moveTo(place, ZOOM);
    }
    IvuAnalytics.checkoutPickupPointClick(String(id), from !== 'map', from === 'search');
  };
  const close = () => {
    if (opened && point) {
      reportClose(opened);
      if (opened.from !== 'map') {
        map.current?.moveBack();
      }
      moveTo(opened.stop);
      setOpened(undefined);
    }
  };
  useHardwareBack(point ? close : undefined);
  useEscape(close);

  const reportTaken = () => {
    if (opened) {
      const {id, from} = opened;
      IvuAnalytics.checkoutPickupPointAdd(String(id), from !== 'map', from === 'search');
    }
  };
  return {point, sheet, open, close, reportTaken};
};
