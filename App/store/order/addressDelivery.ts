import type {DeliveryAddress} from 'App/api/methods/v4/delivery';
import type {
  AddressMessage,
  DeliveryRestriction,
  DeliveryService,
  DeliveryTimeGroup,
  UserDeliveryAddress,
} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {getPlace} from 'App/helpers/delivery/addresses';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, hasFailedFor, storeAnswer} from 'App/store/answer';
import {changeDraft, type Draft, type DraftPatch} from 'App/store/draft';
import {getSelectedCityId} from 'App/store/location';
import type {OrderState} from 'App/store/order';
import {OUTDATED} from 'App/store/pages';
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
  addressDelivery: Answer<AddressDelivery>;
  /** At one that the buyer only tries out: nothing of it counts until he accepts it. */
  newAddressDelivery: Answer<AddressDelivery>;
  userAddresses: Answer<UserDeliveryAddress[]>;
};

export const ADDRESS_DELIVERY: AddressDeliveryState = {
  addressDelivery: {},
  newAddressDelivery: {},
  userAddresses: {},
};

export const addressDeliveryActions = createActions({
  /** For an address to try out. */
  addressDeliveryRequest: (fields: {question: string; address: DeliveryAddress}) => fields,
  addressDeliverySuccess: (data: AddressDelivery) => ({data}),
  addressDeliveryFailure: () => undefined,
  /** The buyer takes that address: `order` has it and the chosen service. */
  acceptNewDeliveryTypes: (order: DraftPatch<OrderChoices>) => ({order}),
  /** The buyer no longer tries out that address. */
  clearNewDeliveryTypes: () => undefined,
  /** For the address in the draft, which may come from the last order; the question is `selectAddressQuestion`. */
  getLastOrderDeliveryInfoRequest: (fields: {question: string; address?: UserDeliveryAddress}) =>
    fields,
  getLastOrderDeliveryInfoSuccess: (data: AddressDelivery) => ({data}),
  getLastOrderDeliveryInfoFailure: () => undefined,
  userAddressesRequest: (question: string) => ({question}),
  userAddressesSuccess: (data: UserDeliveryAddress[]) => ({data}),
  userAddressesFailure: () => undefined,
});

const MANAGER = `_${Constants.deliveryTypes.manager}`;

const getQuestion = ({edition, values}: Draft<OrderChoices>) =>
  `${edition}/${getPlace(values.userDeliveryAddress)}`;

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
  ADDRESS_DELIVERY_REQUEST: (state, {question}) => {
    const {newAddressDelivery: known} = state;
    return {
      ...state,
      // One address's services are never offered for another, not even while the other's are on their way.
      newAddressDelivery: askFor(known.scope === question ? known : {}, question, question),
    };
  },
  ADDRESS_DELIVERY_SUCCESS: (state, {data}) => ({
    ...state,
    newAddressDelivery: storeAnswer(state.newAddressDelivery, data),
  }),
  ADDRESS_DELIVERY_FAILURE: state => ({
    ...state,
    newAddressDelivery: failAnswer(state.newAddressDelivery),
  }),
  // One action changes both: the draft never has the new address with the old one's services.
  ACCEPT_NEW_DELIVERY_TYPES: (state, {order}) => {
    const {data, answered} = state.newAddressDelivery;
    const draft = nameHouse(changeOrder(state, order).draft, data?.kladrId);
    const question = getQuestion(draft);
    return {
      ...state,
      draft,
      addressDelivery: data
        ? {
            // An answer for another day or cart stays outdated, so that it is asked for anew.
            answered: answered ? question : OUTDATED,
            scope: question,
            data: keepOffered(draft, data),
          }
        : {},
      newAddressDelivery: {},
    };
  },
  CLEAR_NEW_DELIVERY_TYPES: state => ({...state, newAddressDelivery: {}}),
  GET_LAST_ORDER_DELIVERY_INFO_REQUEST: (state, {question}) => ({
    ...state,
    addressDelivery: askFor(state.addressDelivery, question, question),
  }),
  GET_LAST_ORDER_DELIVERY_INFO_SUCCESS: (state, {data}) => {
    const {draft, addressDelivery} = state;
    return {
      ...state,
      addressDelivery: storeAnswer(addressDelivery, data),
      draft: addressDelivery.asked === getQuestion(draft) ? nameHouse(draft, data.kladrId) : draft,
    };
  },
  GET_LAST_ORDER_DELIVERY_INFO_FAILURE: state => ({
    ...state,
    addressDelivery: failAnswer(state.addressDelivery),
  }),
  USER_ADDRESSES_REQUEST: (state, {question}) => ({
    ...state,
    userAddresses: askFor(state.userAddresses, question),
  }),
  USER_ADDRESSES_SUCCESS: (state, {data}) => ({
    ...state,
    userAddresses: storeAnswer(state.userAddresses, data),
  }),
  USER_ADDRESSES_FAILURE: state => ({...state, userAddresses: failAnswer(state.userAddresses)}),
};

/** What comes to an address depends on it and the cart, not on the city that was chosen. */
export const selectAddressQuestion = ({order}: RootState) => getQuestion(order.draft);

/** Without an address an answer counts only if a manager arranges the order, in the city that it was asked for. */
const selectIsWithoutPlace = (state: RootState) =>
  !getPlace(orderSelector(state).userDeliveryAddress);
const selectIsOfManager = (state: RootState, {cityId}: AddressDelivery) =>
  getDeliveryTypeId(state) === Constants.deliveryTypes.manager &&
  cityId === getSelectedCityId(state);

/** What comes to the draft's address, as far as it is known. */
export const selectAddressDelivery = (state: RootState): AddressDelivery | undefined => {
  const {scope, data} = state.order.addressDelivery;
  const isKnown = data && scope === selectAddressQuestion(state);
  return isKnown && (!selectIsWithoutPlace(state) || selectIsOfManager(state, data))
    ? data
    : undefined;
};
/** Whether the request for what comes to the address has failed. An organiser's delivery doesn't depend on it. */
export const selectHasAddressFailed = (state: RootState) =>
  hasFailedFor(state.order.addressDelivery, selectAddressQuestion(state)) &&
  !orderSelector(state).jp_purchase_id &&
  !selectIsWithoutPlace(state);
export const selectNewAddressDelivery = ({order}: RootState) => order.newAddressDelivery;
export const selectUserAddresses = ({order}: RootState) => order.userAddresses;
