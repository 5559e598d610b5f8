import type {DeliveryBlock, DeliveryCategory, ReadyItems} from 'App/api/records/delivery';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askAgain, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';
import {outdate} from 'App/store/pages';

/** How orders get to a city. */
export type CityDelivery = {
  /** Each with the services of its companies. */
  categories: DeliveryCategory[];
  /** They can go to the organiser of a joint purchase, too. */
  isJpRequestAvailable: boolean;
  pickupMessage?: string;
  pickupIcons?: {disabledMapIconUrl?: string; addressMapIconUrl?: string};
};

export type DeliveryState = {
  deliveryTypes: Answer<CityDelivery>;
  /** What each category costs at least, and when it comes. */
  deliveryBlocks: Answer<DeliveryBlock[]>;
  /** Goods of earlier orders that can come with this one. */
  readyForDelivery: ReadyItems;
};

export type DeliveryTypesRequest = {
  question: string;
  scope: string;
  cityId?: number;
  isRemote?: boolean;
  postalCode?: string;
  jpRequests?: string;
  deliveryKladrId?: string;
  isWithManager?: boolean;
};

export const DELIVERY: DeliveryState = {
  deliveryTypes: {},
  deliveryBlocks: {},
  readyForDelivery: {},
};

export const deliveryActions = createActions({
  /** The day or the cart is another one now: what was answered about delivery is outdated. */
  deliveryOutdated: () => undefined,
  /** What it takes is `selectDeliveryTypesRequest`. */
  deliveryTypesRequest: (fields: DeliveryTypesRequest) => fields,
  deliveryTypesSuccess: (data: CityDelivery) => ({data}),
  deliveryTypesFailure: () => undefined,
  deliveryBlocksRequest: (fields: {
    question: string;
    scope: string;
    cityId?: number;
    isJP: boolean;
    deliveryKladrId?: string;
  }) => fields,
  deliveryBlocksSuccess: (data: DeliveryBlock[]) => ({data}),
  deliveryBlocksFailure: () => undefined,
  readyForDeliveryItemsRequest: () => undefined,
  readyForDeliveryItemsSuccess: (data: ReadyItems) => ({data}),
});

export const deliveryHandlers: HandlersOf<OrderState, typeof deliveryActions> = {
  DELIVERY_OUTDATED: state => ({
    ...state,
    conditions: askAgain(state.conditions),
    deliveryTypes: askAgain(state.deliveryTypes),
    addressDelivery: askAgain(state.addressDelivery),
    newAddressDelivery: askAgain(state.newAddressDelivery),
    shipmentService: askAgain(state.shipmentService),
    jpOrganizers: outdate(state.jpOrganizers),
  }),
  DELIVERY_TYPES_REQUEST: (state, {question, scope}) => ({
    ...state,
    deliveryTypes: askFor(state.deliveryTypes, question, scope),
  }),
  DELIVERY_TYPES_SUCCESS: (state, {data}) => ({
    ...state,
    deliveryTypes: storeAnswer(state.deliveryTypes, data),
  }),
  DELIVERY_TYPES_FAILURE: state => ({...state, deliveryTypes: failAnswer(state.deliveryTypes)}),
  DELIVERY_BLOCKS_REQUEST: (state, {question, scope}) => ({
    ...state,
    deliveryBlocks: askFor(state.deliveryBlocks, question, scope),
  }),
  DELIVERY_BLOCKS_SUCCESS: (state, {data}) => ({
    ...state,
    deliveryBlocks: storeAnswer(state.deliveryBlocks, data),
  }),
  DELIVERY_BLOCKS_FAILURE: state => ({...state, deliveryBlocks: failAnswer(state.deliveryBlocks)}),
  // What was ready before may have come with the last order.
  READY_FOR_DELIVERY_ITEMS_REQUEST: state => ({...state, readyForDelivery: {}}),
  READY_FOR_DELIVERY_ITEMS_SUCCESS: (state, {data}) => ({...state, readyForDelivery: data}),
};
