/*
 * Finds out how an order can be delivered and what that allows: delivery types by settlement or by
 * full address, then the payments and services for the chosen type, and the details of a pickup
 * point. Methods translate camelCase arguments into the server's snake_case parameters.
 * `getPickupInfo` turns a null or empty date into undefined, because dayjs reads undefined as now
 * but null as an invalid date.
 */
import type {
  AddressMessage,
  DeliveryCategory,
  DeliveryTimeGroup,
  PickupPointCard,
  ReadyItems,
  ShipmentServices,
} from 'App/api/records/delivery';
import type {PaymentType} from 'App/api/records/payment';
import {get, path, post} from 'App/api/request';
import dayjs from 'dayjs';

/**
 * Address with its KLADR codes (Russian address register). `coords` has the form
 * "latitude,longitude".
 */
export type DeliveryAddress = {
  kladr_id?: string;
  region_kladr_id?: string;
  settlement_kladr_id?: string;
  city_kladr_id?: string;
  street_kladr_id?: string;
  house_kladr_id?: string;
  area_kladr_id?: string;
  post_index?: string;
  /**
   * May be null as well as absent; `getAddressDelivery` passes either on unchanged.
   */
  coords?: string | null;
  /**
   * An empty string is dropped from the request.
   */
  jp_requests?: string;
  address?: string;
};

/**
 * `getDeliveryPayments` copies these fields one by one under snake_case names, so a field added
 * here has no effect until it is added there too.
 */
export type PaymentsParams = {
  settlementId?: number;
  company?: string;
  type?: string;
  pickupPointId?: number;
  serviceIds?: unknown;
  userType?: number;
  isJpOrder?: unknown;
  costIsUnknown?: unknown;
  tariffIds?: unknown;
  stockIds?: unknown;
  orderSum?: number;
  companies?: unknown;
  disabledPaymentIds?: unknown;
};

/**
 * Apart from `shipmentKeys`, these fields also exist in `PaymentsParams`, so both requests can
 * describe the same delivery. `getShipmentService` copies them one by one.
 */
export type ShipmentParams = {
  settlementId?: number;
  company?: string;
  type?: string;
  isJpOrder?: unknown;
  stockIds?: unknown;
  shipmentKeys?: unknown;
  companies?: unknown;
};

const ADDRESS_EXPAND =
  'default_shipment_type_id,payment_type_id_default,shipment_union_text,delivery_text,approximate_date_text,delivery_text';

export const v4DeliveryMethods = {
  // `isRemote` is sent as 1 or 0, but `isWithManager` as 1 or not at all. Empty strings for the
  // post index, requests and KLADR code become undefined, so a cleared input doesn't act as a
  // filter.
  getDeliveryTypes: (
    settlementId?: number,
    isRemote?: boolean,
    postIndex?: string,
    jpRequests?: string,
    deliveryKladrId?: string,
    isWithManager?: boolean,
  ) =>
    get<{
      /**
       * Same category type as in `getAddressDelivery`, so both results can be handled by the same
       * code. The extra data differs: `_data` here, `_meta` there.
       */
      items?: DeliveryCategory[];
      _data?: {
        is_jp_request_available?: boolean;
        pickup_message?: string;
        icons?: {disabledMapIconUrl?: string; addressMapIconUrl?: string};
      };
    }>('/delivery-type/', {
      settlement_id: settlementId,
      expand:
        'default_shipment_type_id,paymentTypes,shipment_types,pickup_point,delivery_times,delivery_text,delivery_diff,approximate_date_text,additional_info,extra_services,shipment_union_text',
      features: 'group,group_extended,show_disabled_groups',
      remote_order: isRemote ? 1 : 0,
      currency: 'RUB',
      jp_requests: jpRequests || undefined,
      post_index: postIndex || undefined,
      delivery_kladr_id: deliveryKladrId || undefined,
      agree_with_manager: isWithManager ? 1 : undefined,
    }),

  /** Without an `address`, returns the delivery that a manager can arrange. */
  getAddressDelivery: (address?: DeliveryAddress) =>
    get<{
      items?: DeliveryCategory[];
      _meta?: {
        settlement_id?: number;
        messages?: AddressMessage[];
        /**
         * Has the same name as the parameter that `getDeliveryTypes` sends for `deliveryKladrId`.
         */
        delivery_kladr_id?: string;
        delivery_time_groups?: DeliveryTimeGroup[];
      };
    }>('/delivery/type/', {
      expand: ADDRESS_EXPAND,
      currency: 'RUB',
      remote_order: 0,
      ...(address
        ? {
            kladr_id: address.kladr_id,
            region_kladr_id: address.region_kladr_id,
            settlement_kladr_id: address.settlement_kladr_id,
            city_kladr_id: address.city_kladr_id,
            street_kladr_id: address.street_kladr_id,
            house_kladr_id: address.house_kladr_id,
            area_kladr_id: address.area_kladr_id,
            post_index: address.post_index,
            coords: address.coords,
            jp_requests: address.jp_requests || undefined,
            address: address.address,
          }
        : {no_address: 1}),
    }),

  // `tariff_ids` is sent as an empty string when it is null or undefined, whereas the other values
  // stay undefined. `disabledPaymentIds` is dropped if it is falsy, but an empty array is truthy
  // and is still passed on.
  getDeliveryPayments: (query: PaymentsParams) =>
    get<{payments?: PaymentType[]; groups?: string[]}>('/delivery-payments/', {
      settlement_id: query.settlementId,
      company: query.company,
      type: query.type,
      pickup_point_id: query.pickupPointId,
      service_ids: query.serviceIds,
      user_type: query.userType,
      is_jp_order: query.isJpOrder,
      cost_is_unknown: query.costIsUnknown,
      tariff_ids: query.tariffIds ?? '',
      stock_ids: query.stockIds,
      order_sum: query.orderSum,
      companies: query.companies,
      disabled_payment_ids: query.disabledPaymentIds || undefined,
    }),

  getShipmentService: (query: ShipmentParams) =>
    get<{service?: ShipmentServices[]}>('/shipment-service/', {
      settlement_id: query.settlementId,
      company: query.company,
      type: query.type,
      is_jp_order: query.isJpOrder,
      stock_ids: query.stockIds,
      shipment_keys: query.shipmentKeys,
      companies: query.companies,
    }),

  /** `date` is the first day of the returned opening hours. The default is today. */
  getPickupInfo: (pointId: number, settlementId?: number, date?: string | null) =>
    get<PickupPointCard>(path`/delivery/pickup-point-info/${pointId}/`, {
      settlement_id: settlementId,
      schedule_start_date: dayjs(date || undefined).format('DD.MM.YYYY'),
      expand: 'address_description,payment_types,photos',
    }),

  /** Hides the notice about these new pickup points. */
  viewedPickupPoint: (ids: unknown) =>
    post('/viewed-pickup-point/', {ids}, {query: {hide_pickup_point: 1}}),

  // Fixes the filter to items that are ready, so the caller passes nothing.
  getReadyForDeliveryItems: () => get<ReadyItems>('/delivery/items/', {is_ready_for_delivery: 1}),
};
