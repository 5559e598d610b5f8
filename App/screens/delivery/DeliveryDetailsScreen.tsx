import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {PickupPointCard} from 'App/api/records/delivery';
import {PickupPointDetails} from 'App/components/delivery/PickupPointDetails';
import {getPointCoordinates} from 'App/components/delivery/pickupMarkers';
import {useMapSheet} from 'App/components/delivery/useMapSheet';
import {usePickupInfo} from 'App/components/delivery/usePickupInfo';
import {useSelectDelivery} from 'App/components/delivery/useSelectDelivery';
import {GoogleMaps, TwoGis, YandexMaps} from 'App/components/icons/brands';
import type {IconComponent} from 'App/components/icons/glyph';
import {Button} from 'App/components/ui/buttons/Button';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {MarkerMap} from 'App/components/ui/map/MarkerMap';
import {DockedSheet} from 'App/components/ui/sheet/DockedSheet';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import type {ScreenProps} from 'App/navigation/screen';
import type {LatLon} from 'App/platform/map/markers';
import {getMapApps, type MapApp} from 'App/platform/mapApps';
import {openOutside} from 'App/platform/openOutside';
import {useDeliveryMethods} from 'App/screens/order/steps/delivery/useDeliveryMethods';
import {selectPickupPoints} from 'App/store/order/deliveryChoices';
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type ReactNode, useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import {getCoveredMapProps} from './getCoveredMapProps';

const ZOOM = 17;
/** Height of the collapsed sheet, which shows the address and the button. */
const COLLAPSED_HEIGHT = 150;

type PointPageProps = {
  pointId: number;
  /**
   * Data of the pickup point from the checkout. Undefined until it is loaded, and for an order that
   * was already placed.
   */
  point?: PickupPointEntry;
  renderButton: (coordinates?: LatLon, name?: string) => ReactNode;
};

const getCoordinates = (card?: PickupPointCard, point?: PickupPointEntry) => {
  const {lat, lng} = card?.coordinates ?? {};
  if (lat && lng) {
    return {lat, lon: lng};
  }
  return point && getPointCoordinates(point);
};

const PointPage = ({pointId, point, renderButton}: PointPageProps) => {
  const serverKey = useAppSelector(appManifestSelector)?.yandexMapApiKey;
  const pickupInfo = usePickupInfo(pointId, point?.min_delivery_date);
  const {card, hasFailed} = pickupInfo;
  const sheet = useMapSheet(COLLAPSED_HEIGHT, 1);
  const {snapPoints, moveTo} = sheet;
  // Show messages above the collapsed sheet.
  useBottomBar(snapPoints[0] ?? 0);

  const coordinates = getCoordinates(card, point);
  const isUnknownPoint = card && !card.address && !point;
  if (isUnknownPoint) {
    return <EmptyData type="pickup" />;
  }
  if (hasFailed && !card && !point) {
    return <RetryButton onPress={pickupInfo.load} isOnlyStub />;
  }
  return (
    <View style={ApplicationStyles.flex}>
      {coordinates ? (
        <MarkerMap
          start={coordinates}
          startZoom={ZOOM}
          markers={[{id: pointId, place: coordinates}]}
          chosen={pointId}
          {...getCoveredMapProps(sheet)}
          serverKey={serverKey}
          onPressMap={() => {
            IvuAnalytics.checkoutPickupPointTapOnMap();
            moveTo(0);
          }}
        />
      ) : (
        !card && <Loader style={StyleSheet.absoluteFill} />
      )}
      <DockedSheet
        sheet={sheet}
        label="Пункт выдачи"
        footer={renderButton(coordinates, card?.name)}
      >
        <SheetScrollView
          showsVerticalScrollIndicator={false}
          testID="pickupPointDetailsScreenModal"
        >
          <PickupPointDetails {...pickupInfo} point={point} />
        </SheetScrollView>
      </DockedSheet>
    </View>
  );
};

const FooterButton = (props: {title: string; onPress: () => void}) => (
  <View style={styles.footer}>
    <Button type="primaryM" {...props} testID="pickUpHere" />
  </View>
);

const MAP_ICONS: Partial<Record<MapApp['id'], IconComponent>> = {
  yandex: YandexMaps,
  twoGis: TwoGis,
  google: GoogleMaps,
};

type PointProps = {pointId: number; route: ActiveRoute};

const PointOfCheckout = ({pointId, route}: PointProps) => {
  const {selectDelivery} = useSelectDelivery();
  useDeliveryMethods();
  const points = useAppSelector(selectPickupPoints);
  const point = points.find(({pickup_point_id}) => pickup_point_id === pointId);
  const select = (service: PickupPointEntry) =>
    selectDelivery({
      service,
      // Analytics expects this event only for points without a message that the user has to accept.
      onSelected: service.pickup_point?.confirmation_message
        ? undefined
        : () => IvuAnalytics.pvzSchedule('add', String(pointId), route),
    });
  return (
    <PointPage
      pointId={pointId}
      point={point}
      renderButton={() =>
        point &&
        !point.isDisabled && <FooterButton title="Заберу здесь" onPress={() => select(point)} />
      }
    />
  );
};

/** Pickup point of an order that was already placed. The button shows the route. */
const PointOfOrder = ({pointId}: PointProps) => {
  const dispatch = useAppDispatch();
  const showRoute = (coordinates: LatLon, name?: string) => {
    IvuAnalytics.checkoutClickElement('navigate', 'make-route', 'delivery_details');
    const apps = getMapApps({...coordinates, name});
    const [first, ...others] = apps;
    if (first && !others.length) {
      openOutside(first.address);
      return;
    }
    dispatch(
      stuffActions.showSwipeModal('Handlers', {
        titleModal: 'Выберите приложение',
        actions: apps.map(app => ({
          label: app.name,
          Icon: MAP_ICONS[app.id],
          handler: 'link',
          handlerProps: {value: app.address},
        })),
      }),
    );
  };
  return (
    <PointPage
      pointId={pointId}
      renderButton={(coordinates, name) =>
        coordinates && (
          <FooterButton title="Проложить маршрут" onPress={() => showRoute(coordinates, name)} />
        )
      }
    />
  );
};

/** Page of a pickup point, opened from the checkout (`isOrdering`) or from an order. */
const DeliveryDetailsScreen = ({route}: ScreenProps<'DeliveryDetails'>) => {
  const {pointId, isOrdering} = route.params;
  const report = useEffectEvent(() =>
    IvuAnalytics.mapView(isOrdering ? 'pickup_point_from_list' : 'pickup_point_from_order', route),
  );
  useEffect(() => report(), []);
  const Point = isOrdering ? PointOfCheckout : PointOfOrder;
  return <Point pointId={pointId} route={route} />;
};

export default DeliveryDetailsScreen;

const styles = StyleSheet.create({footer: {padding: 12}});
