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
/** Height of the collapsed sheet with the list: only its search field is visible. */
const SEARCH_HEIGHT = 80;
/** Height of the collapsed sheet with a point: its address and the button are visible. */
const POINT_HEIGHT = 168;

type OpenPoint = {
  id?: number;
  /**
   * Service that delivers to the point. Several services may use the same point at different
   * prices. If undefined, any service matches.
   */
  serviceId?: number;
  from: 'map' | 'list' | 'search';
  /** Snap index that the sheet had with the list. Closing the point restores it. */
  listSnapIndex: number;
};

/** Returns the point that the user has opened. Undefined if the filters have hidden it since. */
const findOpened = (points: PickupPointEntry[], {id, serviceId}: OpenPoint) =>
  points.find(point => {
    const isSameService = serviceId === undefined || point.id === serviceId;
    return point.pickup_point_id === id && isSameService;
  });

/** Returns the arguments `isFromList` and `isSearch` of the analytics events for a point. */
const toOriginFlags = (from: OpenPoint['from']) => [from !== 'map', from === 'search'] as const;

const reportOpen = (id: number | undefined, from: OpenPoint['from']) =>
  IvuAnalytics.checkoutPickupPointClick(String(id), ...toOriginFlags(from));

const reportClose = ({from}: OpenPoint) => {
  if (from === 'map') {
    IvuAnalytics.checkoutPickupPointMapClose('close');
  } else if (from === 'search') {
    IvuAnalytics.checkoutPickupPointSearchClose(['close']);
  } else {
    IvuAnalytics.checkoutPickupPointListClose(['close']);
  }
};

/**
 * Reports when the user opens or closes the sheet. Opening a point moves the sheet to the middle,
 * so this position isn't reported while a point is open.
 */
const useReportedSheet = (snapIndex: number, hasPoint: boolean) => {
  const reported = useRef('close');
  useEffect(() => {
    const isHalfOpen = snapIndex === 1;
    if (hasPoint && isHalfOpen) {
      return;
    }
    const position = snapIndex ? 'open' : 'close';
    if (position !== reported.current) {
      reported.current = position;
      IvuAnalytics.checkoutPickupPointBottomSheet(position);
    }
  }, [snapIndex, hasPoint]);
};

/**
 * Manages the point that the user has opened. The sheet shows its details instead of the list, and
 * the map is centred on it. `firstId` is the point that is open at first.
 */
export const useOpenedPoint = (
  shownPoints: PickupPointEntry[],
  map: RefObject<MapHandle | null>,
  firstId?: number,
) => {
  const [opened, setOpened] = useState<OpenPoint | undefined>(
    firstId === undefined ? undefined : {id: firstId, from: 'list', listSnapIndex: 0},
  );
  const point = opened && findOpened(shownPoints, opened);
  const sheet = useMapSheet(point ? POINT_HEIGHT : SEARCH_HEIGHT, point ? 1 : 0);
  const {snapIndex, moveTo: moveSheetTo} = sheet;
  useReportedSheet(snapIndex, !!point);
  useEffect(() => {
    if (firstId !== undefined) {
      reportOpen(firstId, 'list');
    }
  }, [firstId]);

  const open = (found: PickupPointEntry, from: OpenPoint['from']) => {
    // If the search field is still focused, its keyboard would cover the point.
    Keyboard.dismiss();
    const {pickup_point_id: id, id: serviceId} = found;
    // All services at this point share the marker, so pressing it must not change the selected
    // service.
    if (point && id === point.pickup_point_id) {
      return;
    }
    // Closing the point restores the position that the sheet had while it showed the list. If
    // another point is already open, `opened` contains this position.
    const listSnapIndex = opened && point ? opened.listSnapIndex : snapIndex;
    setOpened({id, serviceId, from, listSnapIndex});
    moveSheetTo(1);
    const coordinates = getPointCoordinates(found);
    if (coordinates) {
      map.current?.moveTo(coordinates, ZOOM);
    }
    reportOpen(id, from);
  };
  const close = () => {
    if (!opened || !point) {
      return;
    }
    reportClose(opened);
    // If the user opened the point on the map, the map stays there.
    if (opened.from !== 'map') {
      map.current?.moveBack();
    }
    moveSheetTo(opened.listSnapIndex);
    setOpened(undefined);
  };
  useHardwareBack(point ? close : undefined);
  useEscape(close);

  const reportSelected = () => {
    if (opened) {
      const {id, from} = opened;
      IvuAnalytics.checkoutPickupPointAdd(String(id), ...toOriginFlags(from));
    }
  };
  return {point, sheet, open, close, reportSelected};
};
