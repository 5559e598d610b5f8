import type {AddressSuggestion} from './address';
import type {UserDeliveryAddress} from './delivery';
import type {GatewayData, PaymentTypeBadge, SavedCard} from './payment';

export type OrderType = 'guest-order' | 'user-order' | 'jp-request' | 'jp-order';

/** Selected date and time of one shipment. */
export type OrderDeliveryDate = {
  type?: string;
  stock_id?: number;
  /** Null if only a manager can calculate the cost. */
  cost?: number | null;
  /** Ids of the selected extra services, as strings. */
  extra_services?: string[];
  dates?: {from?: string; to?: string};
  times?: {from?: string; to?: string};
  company_code?: string;
  /** `initial_date` and `final_date` are only for display. They aren't sent with the order. */
  initial_date?: string;
  final_date?: string;
};

export type LegalEntity = {
  type?: string;
  name?: string;
  inn?: string;
  ogrn?: string;
  legal_address?: string;
  taxation_system?: number | string;
  ownership_type_id?: number;
  settlement_id?: number;
  /** `okved_code` and `opf_code` come from the register of companies. */
  okved_code?: string;
  opf_code?: string;
  /**
   * Whether the company's data comes from the user's account, because its entry in the register of
   * companies isn't available.
   */
  isCustomCounterparty?: boolean;
};

/** Order as the server expects it. The checkout fills in its fields. */
export type OrderRecord = {
  type?: OrderType;
  contact_name?: string;
  contact_phone?: string;
  contact_email?: string;
  /**
   * Set only if an organiser adds their own cart to a joint purchase. Other orders use the selected
   * city.
   */
  settlement_id?: number;
  person_type?: number;
  legalEntity?: LegalEntity;
  /** 1 if only partners' items are ordered. */
  remote_order?: 0 | 1;
  promo_code?: string;
  re_ordering_id?: number;

  jp_purchase_id?: number;
  /** Ids of the participants' orders, joined by ",". */
  jp_requests?: string;
  jp_delivery_pickup_id?: number;
  jp_delivery_address_id?: number;
  jp_delivery_pickup_address?: string;

  deliveryTypeId?: number;
  pickup_point_id?: number;
  userDeliveryAddress?: UserDeliveryAddress;
  international_form?: {postal_code?: string; region?: string; address?: string};
  kladr_full_address?: string;
  /** KLADR id (address register) of the selected address, as returned by the delivery service. */
  delivery_kladr_id?: string;
  /**
   * Address as plain text. Set if a manager has to arrange the delivery, because couriers don't
   * deliver there.
   */
  addressManager?: string;
  /** Details of the selected address from the suggestion service. */
  dadata_info?: AddressSuggestion['data'];
  delivery_dates?: OrderDeliveryDate[];
  replaceDeliveryName?: string;
  is_express?: 1;
  approximate_date_text?: string;
  canDeliveryReadyItems?: boolean;
  notify_before?: number;

  paymentTypeId?: number;
  postPaymentId?: number;
  badge_info?: PaymentTypeBadge;
  /** Saved card to pay with. Undefined for a new card. */
  card_data?: SavedCard;
  need_save_card?: boolean;
  /** "+N" to earn N bonuses, "-N" to spend them. */
  bonus?: string;

  comment?: string;
  /** Consents by name, and whether the user has given them. */
  agreements?: Record<string, boolean>;
  pin_code?: string;

  /**
   * Invoice ids of items from earlier orders that are delivered with this one. Empty if the user
   * doesn't want them.
   */
  check_ready?: string;
};

/** Whether the items in the cart can be ordered now. */
export type OrderCondition = {
  checkout_allowed?: boolean;
  /** Whether at least the partners' items can be ordered. */
  remote_allowed?: boolean;
  min_order_sum?: number;
  order_sum?: number;
  /** Ids of the warehouses that the items come from. */
  stock_ids?: number[] | string;
};

export type PlacedOrder = OrderRecord & {
  id: number;
  total?: number;
  items_count?: number;
  payment_id?: number;
  /** Link to the payment, with its data. Undefined if there is nothing to pay yet. */
  payment_form_data?: GatewayData;
};

/** Whether an order can be cancelled, and the reasons that the user can choose from. */
export type CancelInfo = {status?: unknown; reasons?: {id: number; title?: string}[]};

/**
 * Title and questions for one rating of an order. `getOrderFeedbackForm` returns them for each
 * number of stars.
 */
export type FeedbackGrade = {
  title?: string;
  questions?: {title?: string; values?: {name?: string; value: number | string}[]}[];
};

export type OrderFeedback = {
  gradeValues?: (number | string)[];
  comment?: string;
  starsCount?: number;
};

/** Order that is waiting at a pickup point. */
export type QrOrder = {id: number; pinCode?: number; [field: string]: unknown};

/** Current order, as the home page and the profile show it. */
export type ActualOrder = {
  id: number;
  type_name?: string;
  title?: string;
  /** Delivery status. */
  delivery_info?: string;
  status_color?: string;
  status_color_dark?: string;
  need_pay?: boolean;
  total_cost?: number;
  item_photo_list?: string[];
  /** Number of items that `item_photo_list` doesn't show. */
  items_photo_count?: number;
  pin_code?: number | string;
};

/** Order to which more items can be added. */
export type ActiveOrder = {
  id: number;
  /** Shown before the order number, for example "Заказ". */
  type_name?: string;
  delivery_name?: string | null;
  status?: {name?: string; color?: string};
  item_count?: number;
  unit_count?: number;
  /** In the currency that the app has asked the server for. */
  total_cost?: number;
  item_photo_list?: (string | {uri?: string; imageSrc?: string})[];
  created_at?: string;
};

/** Order in a list, or item of an order. */
export type OrderOrItem = {
  id: number;
  created_at?: string;
  total?: number;
  items_count?: number;
  item_img?: string;
};
