type DeliveryCost = {
  /** Null if only a manager can calculate the cost. */
  cost?: number | null;
  discount?: number | null;
  undiscounted_cost?: number | null;
};

/** Why something can't be delivered, and which items in the cart are the reason. */
export type DeliveryRestriction = {message?: string; sids?: number[]; filter_code?: string};

/** Earliest and latest delivery day, as "YYYY-MM-DD". */
export type DateModifier = {min_date?: string | null; max_date?: string | null};

export type PickupPoint = DeliveryCost & {
  id?: number;
  name?: string;
  address?: string;
  description?: string;
  /** Latitude and longitude. */
  coordinates_array?: number[] | null;
  work_time?: string | null;
  /** Number of days for which the point stores an order. */
  storage_time?: number;
  /** Price in lists and on the map. There, it takes precedence over the point's other costs. */
  price_in_list?: DeliveryCost | null;
  /**
   * Costs of each shipment: `[0]` if the order is a single shipment, `[1]` if it is split.
   * `date_modifiers` has the same structure.
   */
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

export type PickupPointCard = {
  id: number;
  icon?: string;
  name?: string;
  address?: string;
  coordinates?: {lat?: number; lng?: number};
  notice?: string;
  /** "hasCheck", "hasFitting" or "hasPartialBuyback". */
  advantages?: string[];
  work_time_text?: string;
  storage_time_text?: string;
  /** Directions to the point. */
  address_description?: string;
  photos?: string[];
  payment_types?: string;
  /** Each day has its opening hours in `time`, or the `reason` why the point is closed. */
  schedules?: {short_date?: string; full_date?: string; time?: string; reason?: string}[];
};

/** Lowest price and earliest date of a delivery category. */
export type DeliveryBlock = {
  /** Id of the category. */
  id?: number;
  deliveryInfo?: {cost?: {value?: string; color?: string}; date?: string | null};
};

export type DeliveryPaymentType = {
  id: number;
  name?: string;
  /** Some services send 0 or 1. */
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

/** Day ("DD.MM.YYYY") or range of days on which a shipment can arrive. */
export type DeliveryDate = DeliveryCost & {
  date?: string;
  date_interval?: {from?: string; to?: string} | null;
  shipment_date?: string;
  delivery_interval?: DeliveryInterval[] | null;
};

/** Part of an order that is delivered together. */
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
  /** In grams. */
  items_weight?: number;
  messages?: ShipmentMessage[];
  /**
   * While a service with a `replacement_company` is selected, the delivery is named after that
   * company.
   */
  extra_services?: {id?: number; is_preselected?: boolean; replacement_company?: string}[];
};

/** Text for a placeholder of a notice, or the content of its popup. */
type MessagePart = {
  type?: string;
  value?: string;
  target?: string;
  image_url?: string;
  title?: string;
  text?: string;
  button_text?: string;
};

/**
 * Notice about a shipment. `data` contains the texts for placeholders such as "{link}", keyed by
 * name. If one of them has the `target` "popup", pressing the notice opens `data.popup`.
 */
export type ShipmentMessage = {
  /** "attention" is highlighted. */
  type?: string;
  templates?: {bannerText?: string};
  data?: Record<string, MessagePart>;
};

/** `unified` is for an order in a single shipment, `separated` for a split order. */
type ByPackage = {unified?: string; separated?: string};

/** Delivery method of one company. The order draft stores its `id`. */
export type DeliveryService = DeliveryCost & {
  id: number;
  name?: string;
  company?: string | null;
  /** Name of the company in the filters. */
  filter_name?: string;
  subtitle?: string;
  tooltip?: string;
  /** `Constants.deliveryCodes` contains the codes that the app treats specially. */
  code?: string;
  /** "pickup", "address" or "car". */
  type?: string;
  group?: string;
  /** Text to show instead of the price. */
  base_cost?: string;
  sum?: number;
  has_price_prefix?: boolean;
  min_delivery_date?: string | null;
  max_delivery_date?: string | null;
  approximate_date_text?: string;
  delivery_text?: string | null;
  paymentTypes?: DeliveryPaymentType[];
  payment_type_id_default?: number;
  /** Usually a list. Services of other companies may have a single point. */
  pickup_point?: PickupPoint[] | PickupPoint | null;
  /** Shipments of the order: `[0]` if it is a single shipment, `[1]` if it is split. */
  shipment_types?: Shipment[][];
  default_shipment_type_id?: number;
  /** Texts for the switch between a single shipment and a split order. */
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
  /** Information for the user about a delivery that they arrange with a manager. */
  notation?: string | null;
  messages?: {disabling_reason_text?: string}[];
  delivery_restrictions?: DeliveryRestriction | null;
  /** False if the service doesn't deliver to the address in the order draft. */
  can_delivery?: boolean;
  can_delivery_ready_items?: boolean;
  need_recalculation?: boolean;
  has_new?: boolean;
  is_disabled?: boolean;
  iconUrl?: string | null;
  mapIconUrl?: string;
};

/** Delivery category, such as pickup or courier. */
export type DeliveryCategory = {
  /**
   * One of `Constants.deliveryCategories`. Undefined for delivery by the organiser of a joint
   * purchase.
   */
  id?: number;
  name?: string;
  short_name?: string | null;
  description?: string;
  is_enabled?: boolean;
  is_disabled?: boolean;
  /**
   * Services keyed by "_<id>". An empty list for delivery by the organiser of a joint purchase.
   */
  items?: Record<string, DeliveryService> | DeliveryService[];
  /** Whether the organiser of a joint purchase delivers the order. */
  isJP?: boolean;
  /** As "DD.MM.YYYY". */
  date?: string | null;
  cost?: number | null;
  initialCost?: number;
  notice?: string;
  approximate_date_text?: string | null;
  shipment_types?: Shipment[][];
  /** A number, or a string such as "1.00". */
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

/** Extra service, such as carrying the items upstairs. */
export type ShipmentExtraService = {
  id: number;
  name?: string;
  is_visible?: boolean;
  costs?: {price?: number; is_visible?: boolean};
  is_preselected?: boolean;
  /** Only one service of a group can be selected. */
  group_id?: number | null;
  /**
   * Ids of services that this one needs. `service_excluded` lists those that can't be combined with
   * this one.
   */
  service_dependence?: number[];
  service_excluded?: number[];
  popup?: {image?: string; title?: string; description?: string} | null;
  /** Popup that opens automatically and recommends the service `selected_id`. */
  auto_popup?: {selected_id?: number; title?: string; description?: string; image?: string} | null;
  /** Whether a service without a price appears as free in the order summary. */
  is_zero_price_summary_block_show?: boolean;
};

/** Extra services of one shipment. `shipment_key` has the form "<type>.<stock id>". */
export type ShipmentServices = {shipment_key: string; items?: ShipmentExtraService[]};

/** Part of the day. Delivery times are grouped by these parts. */
export type DeliveryTimeGroup = {id: number; name?: string; title?: string; has_chips?: boolean};

/**
 * Message from the delivery service about an address. The type "error" means that the address is
 * rejected.
 */
export type AddressMessage = {
  type?: string;
  message?: string;
  templates?: {message?: string};
};

/** Address for the courier. The server receives the whole object with the order. */
export type UserDeliveryAddress = {
  id?: number;
  name?: string;
  /** Complete address. If undefined, the app composes it from the other fields. */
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
  /** Set only for a saved address. */
  settlement?: {id?: number; name?: string; kladr_id?: number | string};
  city_district?: string;
  kladr_id?: string;
  fias_id?: string;
  city_kladr_id?: string;
  kladr_full_address?: string | null;
  unrestricted_value?: string;
  address_coords?: {latitude?: string; longitude?: string};
  /**
   * District to which an organiser of joint purchases delivers. `sum` is the price that the buyer
   * pays for the delivery.
   */
  jp_delivery_address_id?: number;
  sum?: number | null;
  cost?: number | null;
};

/** Items from earlier orders that can be delivered together with the new order. */
export type ReadyItems = {
  /** Ids of the items' invoices. They are sent with the order as `check_ready`. */
  check_ids?: string;
  items?: {photoUrl?: string}[];
};
