import type {DeliveryAddress} from 'App/api/methods/v4/delivery';
import type {
  AddressMessage,
  DeliveryRestriction,
  DeliveryService,
  DeliveryTimeGroup,
  UserDeliveryAddress,
} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {getHouseKey} from 'App/helpers/delivery/addresses';
import {createActions, type HandlersOf} from 'App/store/actions';
import {changeDraft, type Draft, type DraftPatch} from 'App/store/draft';
import {getSelectedCityId} from 'App/store/location';
import type {OrderState} from 'App/store/order';
import {STALE} from 'App/store/pagedList';
import {failQuery, finishQuery, hasFailedFor, type Query, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {pick} from 'es-toolkit/object/pick';
import type {OrderChoices} from './choices';
import {changeOrder, getDeliveryTypeId, orderSelector} from './draft';

/**
 * Services that deliver to an address. Without an address, a manager arranges the delivery in the
 * city `cityId`.
 */
export type AddressDelivery = {
  cityId?: number;
  /**
   * Keyed by "_" and the service id, like the `items` of a `DeliveryCategory`. Empty if nobody
   * delivers to the address.
   */
  services: Record<string, DeliveryService>;
  message?: AddressMessage;
  restrictions?: DeliveryRestriction[];
  /** Items that Russian Post doesn't deliver to this address. `restrictedPostMessage` says why. */
  restrictedPostSids?: number[];
  restrictedPostMessage?: string;
  /** City or village of the address. It can differ from the selected city. */
  settlementId?: number;
  /** Id of the address in KLADR, the Russian address register. It is sent with the order. */
  kladrId?: string;
  timeGroups?: DeliveryTimeGroup[];
};

export type AddressDeliveryState = {
  /** Delivery to the order's address. */
  addressDelivery: Query<AddressDelivery>;
  /**
   * Delivery to an address that the user has selected but not confirmed. It doesn't affect the
   * order until then.
   */
  newAddressDelivery: Query<AddressDelivery>;
  userAddresses: Query<UserDeliveryAddress[]>;
};

export const INITIAL_ADDRESS_DELIVERY: AddressDeliveryState = {
  addressDelivery: {},
  newAddressDelivery: {},
  userAddresses: {},
};

export const addressDeliveryActions = createActions({
  /** Loads the delivery services for a newly selected address. */
  addressDeliveryRequest: (fields: {queryKey: string; address: DeliveryAddress}) => fields,
  addressDeliverySuccess: (data: AddressDelivery) => ({data}),
  addressDeliveryFailure: () => undefined,
  /**
   * The user has confirmed the new address. `order` contains the address and the chosen service.
   */
  acceptNewAddress: (order: DraftPatch<OrderChoices>) => ({order}),
  /** Discards the new address, because the user hasn't confirmed it. */
  clearNewDeliveryTypes: () => undefined,
  /**
   * Loads the delivery services for the draft's address, which may come from the last order. Pass
   * `selectAddressQueryKey` as `queryKey`.
   */
  getLastOrderDeliveryInfoRequest: (fields: {queryKey: string; address?: UserDeliveryAddress}) =>
    fields,
  getLastOrderDeliveryInfoSuccess: (data: AddressDelivery) => ({data}),
  getLastOrderDeliveryInfoFailure: () => undefined,
  userAddressesRequest: (queryKey: string) => ({queryKey}),
  userAddressesSuccess: (data: UserDeliveryAddress[]) => ({data}),
  userAddressesFailure: () => undefined,
});

const MANAGER = `_${Constants.deliveryTypes.manager}`;

const getQueryKey = ({edition, values}: Draft<OrderChoices>) =>
  `${edition}/${getHouseKey(values.userDeliveryAddress)}`;

/**
 * Sets the KLADR id (address register) of the order's address. An order without an address has
 * none.
 */
const setKladrId = (draft: Draft<OrderChoices>, kladrId?: string) =>
  changeDraft(draft, {
    delivery_kladr_id: (draft.values.userDeliveryAddress && kladrId) ?? null,
  });

/**
 * Without an address, removes all services except the manager, because only a manager can arrange
 * the delivery.
 */
const keepOffered = ({values}: Draft<OrderChoices>, delivery: AddressDelivery): AddressDelivery =>
  values.userDeliveryAddress
    ? delivery
    : {cityId: delivery.cityId, services: pick(delivery.services, [MANAGER])};

export const addressDeliveryHandlers: HandlersOf<OrderState, typeof addressDeliveryActions> = {
  ADDRESS_DELIVERY_REQUEST: (state, {queryKey}) => {
    const {newAddressDelivery: previous} = state;
    return {
      ...state,
      // Remove the services of another address immediately, so that they aren't offered while the
      // new ones load.
      newAddressDelivery: startQuery(
        previous.scope === queryKey ? previous : {},
        queryKey,
        queryKey,
      ),
    };
  },
  ADDRESS_DELIVERY_SUCCESS: (state, {data}) => ({
    ...state,
    newAddressDelivery: finishQuery(state.newAddressDelivery, data),
  }),
  ADDRESS_DELIVERY_FAILURE: state => ({
    ...state,
    newAddressDelivery: failQuery(state.newAddressDelivery),
  }),
  // Change the address and its services in one action, so that the order never combines the new
  // address with the services of the old one.
  ACCEPT_NEW_ADDRESS: (state, {order}) => {
    const {data, loadedKey} = state.newAddressDelivery;
    const draft = setKladrId(changeOrder(state, order).draft, data?.kladrId);
    const queryKey = getQueryKey(draft);
    return {
      ...state,
      draft,
      addressDelivery: data
        ? {
            // An empty `loadedKey` marks a stale result: the day or the cart has changed. Keep it
            // stale, so that it is refetched.
            loadedKey: loadedKey ? queryKey : STALE,
            scope: queryKey,
            data: keepOffered(draft, data),
          }
        : {},
      newAddressDelivery: {},
    };
  },
  CLEAR_NEW_DELIVERY_TYPES: state => ({...state, newAddressDelivery: {}}),
  GET_LAST_ORDER_DELIVERY_INFO_REQUEST: (state, {queryKey}) => ({
    ...state,
    addressDelivery: startQuery(state.addressDelivery, queryKey, queryKey),
  }),
  GET_LAST_ORDER_DELIVERY_INFO_SUCCESS: (state, {data}) => {
    const {draft, addressDelivery} = state;
    return {
      ...state,
      addressDelivery: finishQuery(addressDelivery, data),
      draft:
        addressDelivery.pendingKey === getQueryKey(draft) ? setKladrId(draft, data.kladrId) : draft,
    };
  },
  GET_LAST_ORDER_DELIVERY_INFO_FAILURE: state => ({
    ...state,
    addressDelivery: failQuery(state.addressDelivery),
  }),
  USER_ADDRESSES_REQUEST: (state, {queryKey}) => ({
    ...state,
    userAddresses: startQuery(state.userAddresses, queryKey),
  }),
  USER_ADDRESSES_SUCCESS: (state, {data}) => ({
    ...state,
    userAddresses: finishQuery(state.userAddresses, data),
  }),
  USER_ADDRESSES_FAILURE: state => ({...state, userAddresses: failQuery(state.userAddresses)}),
};

/**
 * Query key of the delivery to the order's address. It doesn't include the selected city, because
 * the services depend only on the address and the cart.
 */
export const selectAddressQueryKey = ({order}: RootState) => getQueryKey(order.draft);

const selectHasNoAddress = (state: RootState) =>
  !getHouseKey(orderSelector(state).userDeliveryAddress);
const selectIsOfManager = (state: RootState, {cityId}: AddressDelivery) =>
  getDeliveryTypeId(state) === Constants.deliveryTypes.manager &&
  cityId === getSelectedCityId(state);

/**
 * Delivery to the order's address. Undefined until it is loaded. Without an address, also undefined
 * unless a manager arranges the delivery in the selected city.
 */
export const selectAddressDelivery = (state: RootState): AddressDelivery | undefined => {
  const {scope, data} = state.order.addressDelivery;
  const isCurrent = data && scope === selectAddressQueryKey(state);
  return isCurrent && (!selectHasNoAddress(state) || selectIsOfManager(state, data))
    ? data
    : undefined;
};
/**
 * Whether the delivery services for the order's address failed to load. Always false for delivery
 * through an organiser, which doesn't need them.
 */
export const selectHasAddressFailed = (state: RootState) =>
  hasFailedFor(state.order.addressDelivery, selectAddressQueryKey(state)) &&
  !orderSelector(state).jp_purchase_id &&
  !selectHasNoAddress(state);
export const selectNewAddressDelivery = ({order}: RootState) => order.newAddressDelivery;
export const selectUserAddresses = ({order}: RootState) => order.userAddresses;
