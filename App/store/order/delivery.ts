import type {DeliveryBlock, DeliveryCategory, ReadyItems} from 'App/api/records/delivery';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {markStale} from 'App/store/pagedList';
import {failQuery, finishQuery, invalidateQuery, type Query, startQuery} from 'App/store/query';

export type CityDelivery = {
  /** Delivery categories, such as courier or pickup, with the services of each delivery company. */
  categories: DeliveryCategory[];
  /** Whether orders can also go to the organiser of a joint purchase. */
  isJpRequestAvailable: boolean;
  pickupMessage?: string;
  pickupIcons?: {disabledMapIconUrl?: string; addressMapIconUrl?: string};
};

export type DeliveryState = {
  deliveryTypes: Query<CityDelivery>;
  /** Minimum price and date of each delivery category. */
  deliveryBlocks: Query<DeliveryBlock[]>;
  /** Items from earlier orders that can be delivered with this one. */
  readyForDelivery: ReadyItems;
};

export type DeliveryTypesRequest = {
  queryKey: string;
  scope: string;
  cityId?: number;
  isRemote?: boolean;
  postalCode?: string;
  jpRequests?: string;
  deliveryKladrId?: string;
  isWithManager?: boolean;
};

export const INITIAL_DELIVERY: DeliveryState = {
  deliveryTypes: {},
  deliveryBlocks: {},
  readyForDelivery: {},
};

export const deliveryActions = createActions({
  /** Dispatched when the day or the cart has changed. */
  markDeliveryStale: () => undefined,
  /** Pass the result of `selectDeliveryTypesRequest`. */
  deliveryTypesRequest: (fields: DeliveryTypesRequest) => fields,
  deliveryTypesSuccess: (data: CityDelivery) => ({data}),
  deliveryTypesFailure: () => undefined,
  deliveryBlocksRequest: (fields: {
    queryKey: string;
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
  MARK_DELIVERY_STALE: state => ({
    ...state,
    conditions: invalidateQuery(state.conditions),
    deliveryTypes: invalidateQuery(state.deliveryTypes),
    addressDelivery: invalidateQuery(state.addressDelivery),
    newAddressDelivery: invalidateQuery(state.newAddressDelivery),
    shipmentService: invalidateQuery(state.shipmentService),
    jpOrganizers: markStale(state.jpOrganizers),
  }),
  DELIVERY_TYPES_REQUEST: (state, {queryKey, scope}) => ({
    ...state,
    deliveryTypes: startQuery(state.deliveryTypes, queryKey, scope),
  }),
  DELIVERY_TYPES_SUCCESS: (state, {data}) => ({
    ...state,
    deliveryTypes: finishQuery(state.deliveryTypes, data),
  }),
  DELIVERY_TYPES_FAILURE: state => ({...state, deliveryTypes: failQuery(state.deliveryTypes)}),
  DELIVERY_BLOCKS_REQUEST: (state, {queryKey, scope}) => ({
    ...state,
    deliveryBlocks: startQuery(state.deliveryBlocks, queryKey, scope),
  }),
  DELIVERY_BLOCKS_SUCCESS: (state, {data}) => ({
    ...state,
    deliveryBlocks: finishQuery(state.deliveryBlocks, data),
  }),
  DELIVERY_BLOCKS_FAILURE: state => ({...state, deliveryBlocks: failQuery(state.deliveryBlocks)}),
  // Clear the old items, because they may already be part of the last order.
  READY_FOR_DELIVERY_ITEMS_REQUEST: state => ({...state, readyForDelivery: {}}),
  READY_FOR_DELIVERY_ITEMS_SUCCESS: (state, {data}) => ({...state, readyForDelivery: data}),
};
