import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import type {DeliveryService} from 'App/api/records/delivery';
import {PickupPointAdress} from 'App/components/delivery/PickupPointAdress';
import {RestrictedNotice} from 'App/components/delivery/RestrictedNotice';
import {useSelectDelivery} from 'App/components/delivery/useSelectDelivery';
import {SortList} from 'App/components/filters/bar/SortList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {getCategoryTitle, getPoints} from 'App/helpers/delivery/deliveries';
import {
  getSortedPickupPoints,
  mapPickupPoints,
  type PickupPointEntry,
} from 'App/helpers/delivery/pickupPoints';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {toList} from 'App/helpers/server/coerce';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {FlashList} from 'App/platform/scrolling/lists';
import {useDeliveryMethods} from 'App/screens/order/steps/delivery/useDeliveryMethods';
import {selectSortName} from 'App/store/catalog/sorts';
import {selectPlaceQuery} from 'App/store/daData';
import {selectIsAbroad} from 'App/store/location';
import {selectNewAddressDelivery} from 'App/store/order/addressDelivery';
import {selectDeliveryByType} from 'App/store/order/deliveryChoices';
import {orderSelector} from 'App/store/order/draft';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {usePlaceDelivery} from './address/useSelectedPlace';
import {reportAddressDelivery} from './reportAddressDelivery';

const {deliveryCategories, deliveryTypes, deliveryCodes, sortType} = Constants;
const {courier, car, russianPost} = deliveryCategories;

type DeliveriesParams = ScreenProps<'DeliveriesList'>['route']['params'];

const isAddressCategory = (categoryId: number) =>
  categoryId === courier || categoryId === russianPost;

/** Deliveries by car have a row for each place where the car stops. */
const toRows = (services: DeliveryService[], categoryId: number) =>
  categoryId === car && getPoints(services[0]).length
    ? mapPickupPoints(services)
    : services.map(service => ({...service, pickup_point: undefined, pos: {}}));

const useRowsReport = (rows: readonly DeliveryService[], isAddressDelivery: boolean) => {
  const reportRows = useEffectEvent(() => {
    rows.forEach(({group = '', cost, min_delivery_date}, index) => {
      IvuAnalytics.checkoutDeliveryStage(index + 1, group, cost ?? 0, min_delivery_date);
    });
  });
  useEffect(() => {
    if (isAddressDelivery) {
      reportRows();
    }
  }, [isAddressDelivery]);
};

/**
 * Deliveries that a manager arranges (`manager`, `otherDelivery`) need no address. Russian Post
 * needs one only abroad, which `useServiceChoice` checks.
 */
const mayNeedAddress = ({id, code}: DeliveryService, categoryId: number) =>
  isAddressCategory(categoryId) &&
  id !== deliveryTypes.manager &&
  code !== deliveryCodes.otherDelivery;

/**
 * Selects a delivery service for the order. If the service needs an address and the page has none,
 * opens the page where the user enters it instead.
 */
const useServiceChoice = ({deliveryCategoryId: categoryId, address}: DeliveriesParams) => {
  const push = usePushOnce();
  const {selectDelivery, isSelecting} = useSelectDelivery();
  const [pressedId, setPressedId] = useState<number>();
  const isAbroad = useAppSelector(selectIsAbroad);
  const category = useAppSelector(state => selectDeliveryByType(state, categoryId));

  const report = (service: DeliveryService) => {
    const ids = Object.values(category?.items ?? {}).map(({id}) => id);
    reportAddressDelivery(service, ids.indexOf(service.id) + 1);
  };
  const choose = (service: DeliveryService) => {
    if (isSelecting) {
      return;
    }
    const isAddressMissing = !address && mayNeedAddress(service, categoryId);
    if (isAddressMissing && isAbroad) {
      push('DeliveryAddress', {serviceId: service.id});
      return;
    }
    if (isAddressMissing && categoryId === courier) {
      // After a reload, the page has no address, so let the user select it again.
      push('MapAddress');
      return;
    }
    setPressedId(service.id);
    selectDelivery({service, address, onSelected: () => address && report(service)});
  };
  return {choose, isSelecting, pressedId};
};

type HeaderProps = {categoryId: number; isAddressDelivery: boolean; isSortable: boolean};

const Header = ({categoryId, isAddressDelivery, isSortable}: HeaderProps) => {
  const category = useAppSelector(state => selectDeliveryByType(state, categoryId));
  const addressDelivery = useAppSelector(selectNewAddressDelivery).data;
  // Read the restrictions of Russian Post from the courier category. Once the user has entered an
  // address, the store puts the restrictions for this address there.
  const courierCategory = useAppSelector(state => selectDeliveryByType(state, courier));
  const postReason = courierCategory?.restricted_russian_post_message;
  return (
    <View style={styles.header}>
      <RestrictedNotice
        categoryId={categoryId}
        restrictions={toList(
          isAddressDelivery ? addressDelivery?.restrictions : category?.delivery_restrictions,
        )}
        postReason={isAddressCategory(categoryId) ? postReason : undefined}
        postSids={courierCategory?.restricted_russian_post_sids}
        isAddressDelivery={isAddressDelivery}
      />
      {isSortable && (
        <SortList
          sortType={sortType.pickup}
          onSortSelected={chosen => logEvent('pickupPoint_sort', {external: chosen})}
        />
      )}
    </View>
  );
};

/**
 * Delivery services of one category. If the route has an `address`, the selected service delivers
 * to it.
 */
const DeliveriesScreen = ({navigation, route}: ScreenProps<'DeliveriesList'>) => {
  const {deliveryCategoryId: categoryId, address, title} = route.params;
  const bottomInset = useBottomInset();
  const {choose, isSelecting, pressedId} = useServiceChoice(route.params);
  const {categories, hasFailed, load} = useDeliveryMethods();
  // Load the services here as well, because the map screen underneath loads nothing while covered.
  const place = useAppSelector(selectPlaceQuery).data;
  usePlaceDelivery(address && place);
  const category = useAppSelector(state => selectDeliveryByType(state, categoryId));
  usePageTitle(navigation, {title: title || getCategoryTitle(category)});
  const order = useAppSelector(orderSelector);
  const sort = useAppSelector(state => selectSortName(state, sortType.pickup));

  const isAddressDelivery = !!address;
  const services = Object.values(category?.items ?? {});
  // With an address, offer only couriers. A delivery that a manager arranges needs no address.
  const offeredServices = isAddressDelivery
    ? services.filter(({id}) => id !== deliveryTypes.manager)
    : services;
  const rows = getSortedPickupPoints(
    toRows(offeredServices, categoryId),
    sort,
    order.pickup_point_id,
  );
  useRowsReport(rows, isAddressDelivery);

  if (!categories) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader />;
  }
  // Rows with a `pickup_point_id` are pickup points, all others are delivery services.
  const isChosen = ({id, pickup_point_id: pointId}: PickupPointEntry) =>
    pointId === undefined ? id === order.deliveryTypeId : pointId === order.pickup_point_id;
  return (
    <Page>
      <FlashList
        data={rows}
        keyExtractor={({id, pickup_point_id: pointId}) => `${id}_${pointId ?? 'default'}`}
        contentContainerStyle={[styles.content, {paddingBottom: 24 + bottomInset}]}
        ItemSeparatorComponent={Gap}
        ListHeaderComponent={
          <Header
            categoryId={categoryId}
            isAddressDelivery={isAddressDelivery}
            isSortable={categoryId !== car && rows.length > 1}
          />
        }
        ListEmptyComponent={<EmptyData type="pickupPoint" />}
        extraData={isSelecting}
        renderItem={({item}) => (
          <PickupPointAdress
            service={item}
            isBusy={isSelecting && item.id === pressedId}
            isChosen={isChosen(item)}
            onPress={() => choose(item)}
            testID={`deliveryItem${item.id}`}
          />
        )}
        testID="deliveriesScroll"
      />
    </Page>
  );
};

export default DeliveriesScreen;

const Gap = () => <View style={{height: 12}} />;

const styles = StyleSheet.create({
  content: {paddingHorizontal: LAYOUT_INDENT},
  header: {paddingTop: 16, paddingBottom: 12},
});
