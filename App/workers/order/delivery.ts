import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {DeliveryCategory} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {getAddressText} from 'App/helpers/delivery/addresses';
import {toList} from 'App/helpers/server/coerce';
import {getInstance} from 'App/navigation/navigationHandle';
import {addressDeliveryActions, selectAddressQueryKey} from 'App/store/order/addressDelivery';
import {deliveryActions} from 'App/store/order/delivery';
import {orderSelector} from 'App/store/order/draft';
import type {RootState} from 'App/store/rootReducer';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';
import {getStockIds} from './stockIds';

const {deliveryCategories, deliveryTypes, deliveryCodes, jpCategoryAnalyticsId} = Constants;

/**
 * Adds the manager's service if the server has sent an empty manager category, because the order
 * needs a service id.
 */
const withManager = (category: DeliveryCategory): DeliveryCategory => {
  const {id, name, items, payment_type_id_default, can_delivery_ready_items} = category;
  if (id !== deliveryCategories.manager || Object.keys(items ?? {}).length > 0) {
    return category;
  }
  const managerService = {
    id: deliveryTypes.manager,
    name,
    code: deliveryCodes.manager,
    cost: null,
    payment_type_id_default,
    can_delivery_ready_items,
  };
  return {...category, items: {[`_${deliveryTypes.manager}`]: managerService}};
};

/**
 * Loads the delivery services for the order's address, which can differ from those for the city.
 */
function* requestAddressServices() {
  const {userDeliveryAddress, deliveryTypeId} = yield* select(orderSelector);
  const queryKey = yield* select(selectAddressQueryKey);
  const {pendingKey, loadedKey} = yield* select(({order}: RootState) => order.addressDelivery);
  const isAddressNew =
    !!getAddressText(userDeliveryAddress) && (pendingKey ?? loadedKey) !== queryKey;
  // A manager can also deliver without an address, so load the services in that case, too.
  const isManagerWithoutAddress = !userDeliveryAddress && deliveryTypeId === deliveryTypes.manager;
  if (isAddressNew || isManagerWithoutAddress) {
    yield* put(
      addressDeliveryActions.getLastOrderDeliveryInfoRequest({
        queryKey,
        address: userDeliveryAddress,
      }),
    );
  }
}

/**
 * Loads the delivery methods for a city. Also requests the minimum price and date of each delivery
 * category, and the services for the order's address.
 */
export function* getDeliveryTypes(
  api: Api,
  {
    queryKey,
    scope,
    cityId,
    isRemote,
    postalCode,
    jpRequests,
    deliveryKladrId,
    isWithManager,
  }: ReturnType<typeof deliveryActions.deliveryTypesRequest>,
) {
  const route = getInstance()?.getCurrentRoute();
  const {ok, data} = yield* call(() =>
    api.getDeliveryTypes(cityId, isRemote, postalCode, jpRequests, deliveryKladrId, isWithManager),
  );
  if (!ok || !data) {
    yield* put(deliveryActions.deliveryTypesFailure());
    return;
  }
  const categories = toList(data.items).map(withManager);
  const {is_jp_request_available, pickup_message, icons} = data._data ?? {};
  const isJpRequestAvailable = !!is_jp_request_available;
  yield* put(
    deliveryActions.deliveryBlocksRequest({
      queryKey,
      scope,
      cityId,
      isJP: !!jpRequests,
      deliveryKladrId,
    }),
  );
  const categoryIds = categories.flatMap(({id}) => id ?? []);
  IvuAnalytics.deliveryType(
    isJpRequestAvailable ? [...categoryIds, jpCategoryAnalyticsId] : categoryIds,
    route,
  );
  yield* put(
    deliveryActions.deliveryTypesSuccess({
      categories,
      isJpRequestAvailable,
      pickupMessage: pickup_message,
      pickupIcons: icons,
    }),
  );
  yield* requestAddressServices();
}

/** Loads the minimum price and date of each delivery category in a city. */
export function* getDeliveryBlocks(
  api: ReadOnlyApi,
  {cityId, isJP, deliveryKladrId}: ReturnType<typeof deliveryActions.deliveryBlocksRequest>,
) {
  const stockIds = yield* getStockIds();
  const {ok, data} = yield* call(api.getDeliveryBlocks, cityId, isJP, stockIds, deliveryKladrId);
  yield* put(
    ok
      ? deliveryActions.deliveryBlocksSuccess(toList(data?.blocks))
      : deliveryActions.deliveryBlocksFailure(),
  );
}

export function* getReadyForDeliveryItems(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getReadyForDeliveryItems);
  if (ok) {
    yield* put(deliveryActions.readyForDeliveryItemsSuccess(data ?? {}));
  }
}
