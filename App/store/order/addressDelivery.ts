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

/** Which services deliver to an address. Without a known one a manager arranges the delivery in the city `cityId`. */
export type AddressDelivery = {
  cityId?: number;
  /** Keyed by "_" and the service's id, as in a category. Empty: nobody delivers there. */
  services: Record<string, DeliveryService>;
  message?: AddressMessage;
  restrictions?: DeliveryRestriction[];
  /** Goods that Russian Post doesn't take there, and why. */
  restrictedPostSids?: number[];
  restrictedPostMessage?: string;
  /** The address's settlement, which may be another one than the chosen city. */
  settlementId?: number;
  /** The address's id in KLADR, the register of addresses: orders send it. */
  kladrId?: string;
  timeGroups?: DeliveryTimeGroup[];
};

export type AddressDeliveryState = {
  /** At the address that the order goes to. */
  addressDelivery: Query<AddressDelivery>;
  /** At one that the buyer only tries out: nothing of it counts until he accepts it. */
  newAddressDelivery: Query<AddressDelivery>;
  userAddresses: Query<UserDeliveryAddress[]>;
};

export const INITIAL_ADDRESS_DELIVERY: AddressDeliveryState = {
  addressDelivery: {},
  newAddressDelivery: {},
  userAddresses: {},
};

export const addressDeliveryActions = createActions({
  /** For an address to try out. */
  addressDeliveryRequest: (fields: {queryKey: string; address: DeliveryAddress}) => fields,
  addressDeliverySuccess: (data: AddressDelivery) => ({data}),
  addressDeliveryFailure: () => undefined,
  /** The buyer takes that address: `order` has it and the chosen service. */
  acceptNewDeliveryTypes: (order: DraftPatch<OrderChoices>) => ({order}),
  /** The buyer no longer tries out that address. */
  clearNewDeliveryTypes: () => undefined,
  /** For the address in the draft, which may come from the last order; the question is `selectAddressQueryKey`. */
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

/** An order without an address, which a manager arranges, has no `delivery_kladr_id`. */
const nameHouse = (draft: Draft<OrderChoices>, kladrId?: string) =>
  changeDraft(draft, {
    delivery_kladr_id: (draft.values.userDeliveryAddress && kladrId) ?? null,
  });

/** Without an address only a manager can arrange the delivery: all other services are left out. */
const keepOffered = ({values}: Draft<OrderChoices>, delivery: AddressDelivery): AddressDelivery =>
  values.userDeliveryAddress
    ? delivery
    : {cityId: delivery.cityId, services: pick(delivery.services, [MANAGER])};

export const addressDeliveryHandlers: HandlersOf<OrderState, typeof addressDeliveryActions> = {
  ADDRESS_DELIVERY_REQUEST: (state, {queryKey}) => {
    const {newAddressDelivery: known} = state;
    return {
      ...state,
      // One address's services are never offered for another, not even while the other's are on their way.
      newAddressDelivery: startQuery(known.scope === queryKey ? known : {}, queryKey, queryKey),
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
  // One action changes both: the draft never has the new address with the old one's services.
  ACCEPT_NEW_DELIVERY_TYPES: (state, {order}) => {
    const {data, loadedKey} = state.newAddressDelivery;
    const draft = nameHouse(changeOrder(state, order).draft, data?.kladrId);
    const queryKey = getQueryKey(draft);
    return {
      ...state,
      draft,
      addressDelivery: data
        ? {
            // An answer for another day or cart stays outdated, so that it is asked for anew.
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
        addressDelivery.pendingKey === getQueryKey(draft) ? nameHouse(draft, data.kladrId) : draft,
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

/** What comes to an address depends on it and the cart, not on the city that was chosen. */
export const selectAddressQueryKey = ({order}: RootState) => getQueryKey(order.draft);

/** Without an address an answer counts only if a manager arranges the order, in the city that it was asked for. */
const selectIsWithoutPlace = (state: RootState) =>
  !getHouseKey(orderSelector(state).userDeliveryAddress);
const selectIsOfManager = (state: RootState, {cityId}: AddressDelivery) =>
  getDeliveryTypeId(state) === Constants.deliveryTypes.manager &&
  cityId === getSelectedCityId(state);

/** What comes to the draft's address, as far as it is known. */
export const selectAddressDelivery = (state: RootState): AddressDelivery | undefined => {
  const {scope, data} = state.order.addressDelivery;
  const isKnown = data && scope === selectAddressQueryKey(state);
  return isKnown && (!selectIsWithoutPlace(state) || selectIsOfManager(state, data))
    ? data
    : undefined;
};
/** Whether the request for what comes to the address has failed. An organiser's delivery doesn't depend on it. */
export const selectHasAddressFailed = (state: RootState) =>
  hasFailedFor(state.order.addressDelivery, selectAddressQueryKey(state)) &&
  !orderSelector(state).jp_purchase_id &&
  !selectIsWithoutPlace(state);
export const selectNewAddressDelivery = ({order}: RootState) => order.newAddressDelivery;
export const selectUserAddresses = ({order}: RootState) => order.userAddresses;
