export type DeliveryCost = {
  /** Null when only a manager can tell it. */
  cost?: number | null;
  discount?: number | null;
  undiscounted_cost?: number | null;
};

/** Why something can't be delivered, and the cart items that are to blame. */
export type DeliveryRestriction = {message?: string; sids?: number[]; filter_code?: string};

/** Earliest and latest day, "YYYY-MM-DD". */
export type DateModifier = {min_date?: string | null; max_date?: string | null};

export type PickupPoint = DeliveryCost & {
  id?: number;
  name?: string;
  address?: string;
  description?: string;
  /** Latitude, longitude. */
  coordinates_array?: number[] | null;
  work_time?: string | null;
  /** Days that an order waits. */
  storage_time?: number;
  /** What lists show; comes before every other cost. */
  price_in_list?: DeliveryCost | null;
  /** One list for each way to split the order, with one entry for each shipment. */
  cost_modifiers?: DeliveryCost[][] | null;
  date_modifiers?: DateModifier[][] | null;
  has_price_prefix?: boolean;
  is_disabled?: boolean;
  is_cost_hidden?: boolean;
  is_free_delivery?: boolean;
  is_new?: boolean;
  is_boost?: boolean;
  is_branded?: boolean;
  is_current_settlement?: boolean;
  advantages?: string[];
  confirmation_message?: {title?: string; text?: string} | null;
  delivery_restrictions?: DeliveryRestriction | null;
  messages?: {
    templates?: {disabling_reason_text?: string};
    data?: {order_sum?: {value?: number | string}};
  }[];
  iconUrl?: string;
  mapIconUrl?: string;
};

/** A point as its own page tells of it. */
export type PickupPointCard = {
  id: number;
  icon?: string;
  name?: string;
  address?: string;
  coordinates?: {lat?: number; lng?: number};
  notice?: string;
  /** "hasCheck", "hasFitting", "hasPartialBuyback". */
  advantages?: string[];
  work_time_text?: string;
  storage_time_text?: string;
  /** How to find it. */
  address_description?: string;
  photos?: string[];
  payment_types?: string;
  /** Either the hours of a day or why the point is closed. */
  schedules?: {short_date?: string; full_date?: string; time?: string; reason?: string}[];
};

/** What a category of delivery costs at least, and when it comes. */
export type DeliveryBlock = {
  /** The category's. */
  id?: number;
  deliveryInfo?: {cost?: {value?: string; color?: string}; date?: string | null};
};

export type DeliveryPaymentType = {
  id: number;
  name?: string;
  /** Some services say 0 and 1. */
  is_disabled?: boolean | number;
  excluded_person_types?: number[];
};

export type DeliveryInterval = DeliveryCost & {
  time_from?: string;
  time_to?: string;
  markup?: number;
  time_group_id?: number;
  is_express?: boolean;
};

/** A day ("DD.MM.YYYY"), or a span of days, on which a shipment can arrive. */
export type DeliveryDate = DeliveryCost & {
  date?: string;
  date_interval?: {from?: string; to?: string} | null;
  shipment_date?: string;
  delivery_interval?: DeliveryInterval[] | null;
};

/** The part of an order that travels together. */
export type Shipment = {
  type?: string;
  stock_id?: number;
  stock_name?: string;
  company_code?: string;
  cost?: number;
  dates?: DeliveryDate[];
  date_min?: string | null;
  date_max?: string | null;
  approximate_date_text?: string;
  items?: {
    sid?: number;
    name?: string;
    img?: string;
    qty?: number;
    price?: number;
    is_weighted_goods?: boolean;
  }[];
  /** Grams. */
  items_weight?: number;
  messages?: ShipmentMessage[];
  /** While one of them is chosen, the delivery goes by its company's name. */
  extra_services?: {id?: number; is_preselected?: boolean; replacement_company?: string}[];
};

/** A text to fill in, or what `popup` shows to whoever presses it. */
type MessagePart = {
  type?: string;
  value?: string;
  target?: string;
  image_url?: string;
  title?: string;
  text?: string;
  button_text?: string;
};

/** A notice with one place to fill in, such as "{link}", and what belongs there by the same name. */
export type ShipmentMessage = {
  /** "attention" stands out. */
  type?: string;
  templates?: {bannerText?: string};
  data?: Record<string, MessagePart>;
};

/** What belongs to an order in one piece, and to a split one. */
type ByPackage = {unified?: string; separated?: string};

/** One company's way to deliver; the checkout draft keeps its `id`. */
export type DeliveryService = DeliveryCost & {
  id: number;
  name?: string;
  company?: string | null;
  /** The company's name among the filters. */
  filter_name?: string;
  subtitle?: string;
  tooltip?: string;
  /** One of the constants' `deliveryCodes`. */
  code?: string;
  /** "pickup", "address" or "car". */
  type?: string;
  group?: string;
  /** A text that stands for every price. */
  base_cost?: string;
  sum?: number;
  has_price_prefix?: boolean;
  min_delivery_date?: string | null;
  max_delivery_date?: string | null;
  approximate_date_text?: string;
  delivery_text?: string | null;
  paymentTypes?: DeliveryPaymentType[];
  payment_type_id_default?: number;
  /** Another company's service may carry one point in place of the list. */
  pickup_point?: PickupPoint[] | PickupPoint | null;
  /** All goods in one shipment first, then the split order. */
  shipment_types?: Shipment[][];
  default_shipment_type_id?: number;
  /** Of the switch between the two. */
  shipment_union_text?: {title?: string; description?: string} | null;
  shipment_keys?: ByPackage | null;
  tariff_ids?: ByPackage | null;
  notify_before?: {
    text?: string;
    items?: {id: number; text?: string}[];
    default_id?: number;
  } | null;
  confirmation_message?: {title?: string; text?: string} | null;
  additional_info?: string;
  /** What the buyer has to know of a service that he arranges with a manager. */
  notation?: string | null;
  messages?: {disabling_reason_text?: string}[];
  delivery_restrictions?: DeliveryRestriction | null;
  /** False when it doesn't come to the draft's address. */
  can_delivery?: boolean;
  can_delivery_ready_items?: boolean;
  need_recalculation?: boolean;
  has_new?: boolean;
  is_disabled?: boolean;
  iconUrl?: string | null;
  mapIconUrl?: string;
};

/** A way of delivery (pickup, courier …) with its services under "_" and their id. */
export type DeliveryCategory = {
  /** One of the constants' `deliveryCategories`; a joint purchase's own category has none. */
  id?: number;
  name?: string;
  short_name?: string | null;
  description?: string;
  is_enabled?: boolean;
  is_disabled?: boolean;
  /** An empty list in the category of a joint purchase. */
  items?: Record<string, DeliveryService> | DeliveryService[];
  /** Delivery through the organiser of a joint purchase. */
  isJP?: boolean;
  /** "DD.MM.YYYY". */
  date?: string | null;
  cost?: number | null;
  initialCost?: number;
  notice?: string;
  approximate_date_text?: string | null;
  shipment_types?: Shipment[][];
  /** A number, or a text such as "1.00". */
  min_order_sum?: number | string;
  group_restriction?: {message?: string};
  messages?: {disabling_reason_text?: string}[];
  tooltip_text?: string | null;
  has_new?: boolean;
  restricted_russian_post_sids?: number[];
  restricted_russian_post_message?: string;
  delivery_restrictions?: DeliveryRestriction[];
  settlementId?: number;
  payment_type_id_default?: number;
  can_delivery_ready_items?: boolean;
  iconUrl?: string;
  iconUrlDark?: string;
  deliveriesIcons?: {
    iconPickup?: string;
    iconAddress?: string;
    iconPickupDark?: string;
    iconAddressDark?: string;
  };
};

/** An extra service, such as carrying upstairs. */
export type ShipmentExtraService = {
  id: number;
  name?: string;
  is_visible?: boolean;
  costs?: {price?: number; is_visible?: boolean};
  is_preselected?: boolean;
  /** Of each group only one can be chosen. */
  group_id?: number | null;
  /** Those without which it can't be had, and those beside which it can't. */
  service_dependence?: number[];
  service_excluded?: number[];
  popup?: {image?: string; title?: string; description?: string} | null;
  /** Shown unasked: it recommends another service, `selected_id`. */
  auto_popup?: {selected_id?: number; title?: string; description?: string; image?: string} | null;
  /** Without a price it reads "free" among the order's costs. */
  is_zero_price_summary_block_show?: boolean;
};

/** The extra services of one shipment; the key is "<type>.<stock id>". */
export type ShipmentServices = {shipment_key: string; items?: ShipmentExtraService[]};

/** A part of the day under which its hours are listed. */
export type DeliveryTimeGroup = {id: number; name?: string; title?: string; has_chips?: boolean};

/** What the delivery service says about an address; "error" refuses it. */
export type AddressMessage = {
  type?: string;
  message?: string;
  templates?: {message?: string};
};

/** Where the courier goes; sent with the order as it is. */
export type UserDeliveryAddress = {
  id?: number;
  name?: string;
  /** A ready text that stands for all the parts. */
  address?: string;
  street?: string;
  house_num?: string;
  block?: string;
  block_type?: string;
  flat_num?: string;
  entrance?: string;
  floor?: string;
  door_phone?: string;
  user_comment?: string;
  is_private_house?: boolean;
  postal_code?: string;
  settlement_id?: number;
  /** Of a saved address. */
  settlement?: {id?: number; name?: string; kladr_id?: number | string};
  city_district?: string;
  kladr_id?: string;
  fias_id?: string;
  city_kladr_id?: string;
  kladr_full_address?: string | null;
  unrestricted_value?: string;
  address_coords?: {latitude?: string; longitude?: string};
  /** The district of an organiser of joint purchases, and what he takes for bringing an order there. */
  jp_delivery_address_id?: number;
  sum?: number | null;
  cost?: number | null;
};

/** Goods of earlier orders that can come with this one. */
export type ReadyItems = {
  /** Of their invoices, as the order takes them. */
  check_ids?: string;
  items?: {photoUrl?: string}[];
};
