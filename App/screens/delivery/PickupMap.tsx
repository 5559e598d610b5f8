import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {DeliveryFilters} from 'App/components/delivery/DeliveryFilters';
import {PickupPointDetails} from 'App/components/delivery/PickupPointDetails';
import {toMarkers} from 'App/components/delivery/pickupMarkers';
import {usePickupInfo} from 'App/components/delivery/usePickupInfo';
import {useSelectDelivery} from 'App/components/delivery/useSelectDelivery';
import {Button} from 'App/components/ui/buttons/Button';
import {MarkerMap} from 'App/components/ui/map/MarkerMap';
import {DockedSheet} from 'App/components/ui/sheet/DockedSheet';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import type {DockedSheetState} from 'App/components/ui/sheet/useDockedSheet';
import {getDayText} from 'App/helpers/delivery/deliveryTexts';
import {
  getPickupPointsFiltersList,
  type PickupFilterItem,
  type PickupFilterSelection,
  setPickupPointsFilterList,
  setPickupPointsFilters,
} from 'App/helpers/delivery/pickupFilters';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {MapHandle} from 'App/platform/map/mapProps';
import type {LatLon} from 'App/platform/map/markers';
import {takeFocus} from 'App/platform/takeFocus';
import {selectCityDelivery} from 'App/store/order/deliveryChoices';
import {appManifestSelector} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {type PropsWithChildren, type RefObject, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {getCoveredMapProps} from './getCoveredMapProps';
import {PickupFiltersSheet} from './PickupFiltersSheet';
import {PickupList} from './PickupList';
import {UserLocation} from './UserLocation';
import {useOpenedPoint} from './useOpenedPoint';
import {usePickupFilters} from './usePickupFilters';

const POSITION_ZOOM = 15;

/** Covers the list of points and takes over its focus. */
const Details = ({children}: PropsWithChildren) => {
  const styles = useStyles();
  const container = useRef<View>(null);
  useEffect(() => takeFocus(container.current), []);
  return (
    <View ref={container} style={styles.details} tabIndex={-1}>
      <SheetScrollView showsVerticalScrollIndicator={false} testID="pickupPointDetailsScreenModal">
        {children}
      </SheetScrollView>
    </View>
  );
};

type SelectButtonProps = {point: PickupPointEntry; onPress: () => void};

const SelectButton = ({point, onPress}: SelectButtonProps) => {
  const styles = useStyles();
  const day = getDayText(point) || point.delivery_text;
  return (
    <View style={styles.footer}>
      <Button
        type="subtitle"
        title={day || 'Заберу здесь'}
        subtitle={day ? 'Заберу здесь' : undefined}
        onPress={onPress}
        disabled={point.isDisabled}
        testID="pickUpHere"
      />
    </View>
  );
};

type PickupMapProps = {
  /** Initial centre of the map. Without coordinates, only the list appears. */
  start?: LatLon;
  startZoom: number;
  /** Point that is open at first. */
  pointId?: number;
  /** Position of the user, once it is determined. */
  position?: LatLon;
  onFind: (position: LatLon) => void;
};

type PointsMapProps = Pick<PickupMapProps, 'start' | 'startZoom' | 'position'> & {
  ref: RefObject<MapHandle | null>;
  start: LatLon;
  points: PickupPointEntry[];
  /** Point that the sheet shows. */
  openId?: number;
  sheet: DockedSheetState;
  onOpen: (point: PickupPointEntry) => void;
};

const PointsMap = ({points, openId, sheet, onOpen, ...props}: PointsMapProps) => {
  const icons = useAppSelector(state => selectCityDelivery(state)?.pickupIcons);
  const serverKey = useAppSelector(appManifestSelector)?.yandexMapApiKey;
  const collapseSheet = () => {
    const isHalfOpen = sheet.snapIndex === 1;
    if (isHalfOpen) {
      sheet.moveTo(0);
    }
  };
  return (
    <MarkerMap
      markers={toMarkers(points, icons)}
      chosen={openId}
      {...getCoveredMapProps(sheet)}
      serverKey={serverKey}
      onPressMarker={id => {
        const point = points.find(({pickup_point_id}) => pickup_point_id === id);
        if (point) {
          onOpen(point);
        }
      }}
      onPressMap={() => {
        IvuAnalytics.checkoutPickupPointTapOnMap();
        collapseSheet();
      }}
      onMove={collapseSheet}
      {...props}
    />
  );
};

/**
 * Pickup points of a city, on a map and in a sheet. The sheet contains a list of the points, or the
 * details of the point that the user has opened.
 */
export const PickupMap = ({start, startZoom, pointId, position, onFind}: PickupMapProps) => {
  const styles = useStyles();
  const {selectDelivery} = useSelectDelivery();
  const map = useRef<MapHandle>(null);
  const [areFiltersOpen, setAreFiltersOpen] = useState(false);
  const {services, filteredPoints, filters, applyFilters} = usePickupFilters(pointId);

  const {point, sheet, open, close, reportSelected} = useOpenedPoint(filteredPoints, map, pointId);
  const pickupInfo = usePickupInfo(point?.pickup_point_id, point?.min_delivery_date);
  // Show messages above the collapsed sheet.
  useBottomBar(sheet.snapPoints[0] ?? 0);

  const changeFilters = (selection: PickupFilterSelection) => {
    const hidesOpenPoint = point && !setPickupPointsFilters([point], selection).length;
    if (hidesOpenPoint) {
      close();
    }
    applyFilters(selection);
  };
  const pressChip = ({queryParam: type, value}: PickupFilterItem) => {
    if (type) {
      changeFilters(setPickupPointsFilterList({type, value}, filters));
    } else {
      // Only the chip that opens all filters has no type.
      setAreFiltersOpen(true);
    }
  };

  const showPosition = (coordinates: LatLon) => {
    onFind(coordinates);
    map.current?.moveTo(coordinates, POSITION_ZOOM);
  };
  const openId = point?.pickup_point_id;

  return (
    <View style={ApplicationStyles.flex}>
      {start && (
        <PointsMap
          ref={map}
          start={start}
          startZoom={startZoom}
          points={filteredPoints}
          openId={openId}
          position={position}
          sheet={sheet}
          onOpen={found => open(found, 'map')}
        />
      )}
      <DockedSheet
        sheet={sheet}
        label={point ? 'Пункт выдачи' : 'Пункты выдачи'}
        header={
          !point && (
            <DeliveryFilters
              popularFilters={getPickupPointsFiltersList(filters, services).popularFilters}
              onPress={pressChip}
            />
          )
        }
        footer={
          point && (
            <SelectButton
              point={point}
              onPress={() => selectDelivery({service: point, onSelected: reportSelected})}
            />
          )
        }
      >
        <View style={[ApplicationStyles.flex, !!point && styles.covered]} aria-hidden={!!point}>
          <PickupList
            points={filteredPoints}
            onPress={(found, isSearched) => open(found, isSearched ? 'search' : 'list')}
            onClearFilters={() => changeFilters({})}
          />
        </View>
        {point && (
          <Details key={openId}>
            <PickupPointDetails {...pickupInfo} point={point} onPressClose={close} />
          </Details>
        )}
      </DockedSheet>
      {areFiltersOpen && (
        <PickupFiltersSheet
          services={services}
          filters={filters}
          onApply={changeFilters}
          onClose={() => setAreFiltersOpen(false)}
        />
      )}
      {filteredPoints.length > 0 && (
        <UserLocation onFind={showPosition} onDecline={() => map.current?.moveBack()} />
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  /** Hides the list, but keeps its scroll position. */
  covered: {visibility: 'hidden'} as object,
  details: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    backgroundColor: theme.background,
    ...withoutOutline,
  },
  footer: {padding: 12, borderTopWidth: 1, borderTopColor: theme.divider},
}));
