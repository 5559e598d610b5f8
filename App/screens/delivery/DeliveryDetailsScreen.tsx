import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {PickupPointDetails} from 'App/components/delivery/PickupPointDetails';
import {getPlaceOf} from 'App/components/delivery/pickupMarkers';
import {useMapSheet} from 'App/components/delivery/useMapSheet';
import {usePickupCard} from 'App/components/delivery/usePickupCard';
import {useTakeDelivery} from 'App/components/delivery/useTakeDelivery';
import {Button} from 'App/components/ui/buttons/Button';
import {Loader} from 'App/components/ui/loading/Loader';
import {MarkerMap} from 'App/components/ui/map/MarkerMap';
import {DockedSheet} from 'App/components/ui/sheet/DockedSheet';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {getMapApps} from 'App/platform/mapApps';
import {openOutside} from 'App/platform/openOutside';
import {selectPickupPoints} from 'App/store/order/deliveryChoices';
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

const ZOOM = 17;
/** The address and the button. */
const BEGINNING = 150;

/** One pickup point: of an order, or to choose for the one that is being placed. */
const DeliveryDetailsScreen = ({route}: ScreenProps<'DeliveryDetails'>) => {
  const {pointId, isOrdering = false} = route.params;
  const dispatch = useAppDispatch();
  const takeDelivery = useTakeDelivery();
  const serverKey = useAppSelector(appManifestSelector)?.yandexMapApiKey;
  const points = useAppSelector(selectPickupPoints);
  const point = isOrdering
    ? points.find(({pickup_point_id}) => pickup_point_id === pointId)
    : undefined;
  const card = usePickupCard(pointId, point?.min_delivery_date);
  const sheet = useMapSheet(BEGINNING, 1);
  const {stops, stop, moveTo} = sheet;
  useBottomBar(stops[0] ?? 0);

  const report = useEffectEvent(() =>
    IvuAnalytics.mapView(isOrdering ? 'pickup_point_from_list' : 'pickup_point_from_order', route),
  );
  useEffect(() => report(), []);

  const {lat, lng} = card.card?.coordinates ?? {};
  const place = lat && lng ? {lat, lon: lng} : point && getPlaceOf(point);

  const showWay = () => {
    if (!place) {
      return;
    }
    IvuAnalytics.checkoutClickElement('navigate', 'make-route', 'delivery_details');
    const apps = getMapApps({...place, name: card.card?.name});
    const [first, ...others] = apps;
    if (first && !others.length) {
      openOutside(first.address);
      return;
    }
    dispatch(
      stuffActions.showSwipeModal('Handlers', {
        titleModal: 'Выберите приложение',
        actions: apps.map(({name, address}) => ({
          label: name,
          handler: 'link',
          handlerProps: {value: address},
        })),
      }),
    );
  };
  const take = () => {
    if (point) {
      takeDelivery({
        service: point,
        onTaken: () => IvuAnalytics.pvzSchedule('add', String(pointId), route),
      });
    }
  };
  const canTake = !!point && !point.isDisabled;
  const makeRoom = () => {
    if (stop) {
      moveTo(0);
    }
  };
  return (
    <View style={ApplicationStyles.flex}>
      {place ? (
        <MarkerMap
          start={place}
          startZoom={ZOOM}
          markers={[{id: pointId, place}]}
          chosen={pointId}
          coveredHeight={stops[Math.min(stop, 1)]}
          isFixed={stop === stops.length - 1}
          serverKey={serverKey}
          onPressMap={makeRoom}
        />
      ) : (
        !card.card && !card.hasFailed && <Loader />
      )}
      <DockedSheet
        sheet={sheet}
        label="Пункт выдачи"
        footer={
          (isOrdering ? canTake : !!place) && (
            <View style={styles.footer}>
              <Button
                type="primaryM"
                title={isOrdering ? 'Заберу здесь' : 'Проложить маршрут'}
                onPress={isOrdering ? take : showWay}
                testID="pickUpHere"
              />
            </View>
          )
        }
      >
        <SheetScrollView
          showsVerticalScrollIndicator={false}
          testID="pickupPointDetailsScreenModal"
        >
          <PickupPointDetails {...card} point={point} />
        </SheetScrollView>
      </DockedSheet>
    </View>
  );
};

export default DeliveryDetailsScreen;

const styles = StyleSheet.create({footer: {padding: 12}});
