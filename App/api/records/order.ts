import type {AddressSuggestion} from './address';
import type {UserDeliveryAddress} from './delivery';
import type {GatewayData, PaymentTypeBadge, SavedCard} from './payment';

export type OrderType = 'guest-order' | 'user-order' | 'jp-request' | 'jp-order';

/** The chosen date and time of one shipment. */
export type OrderDeliveryDate = {
  type?: string;
  stock_id?: number;
  /** Null when only a manager can tell it. */
  cost?: number | null;
  /** Ids of extra services, as texts. */
  extra_services?: string[];
  dates?: {from?: string; to?: string};
  times?: {from?: string; to?: string};
  company_code?: string;
  /** As the app shows it; the order goes without these two. */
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
  /** Set by the register of companies. */
  okved_code?: string;
  opf_code?: string;
  /** One of the user's own, which the register doesn't know. */
  isCustomCounterparty?: boolean;
};

/** An order as the order service takes it. The checkout fills it in, field by field. */
export type OrderRecord = {
  type?: OrderType;
  contact_name?: string;
  contact_phone?: string;
  contact_email?: string;
  /** Only of an organiser's own cart: other orders name the chosen city. */
  settlement_id?: number;
  person_type?: number;
  legalEntity?: LegalEntity;
  /** 1 when only partners' goods are ordered. */
  remote_order?: 0 | 1;
  promo_code?: string;
  re_ordering_id?: number;

  jp_purchase_id?: number;
  /** The participants' order ids, joined by ",". */
  jp_requests?: string;
  jp_delivery_pickup_id?: number;
  jp_delivery_address_id?: number;
  jp_delivery_pickup_address?: string;

  deliveryTypeId?: number;
  pickup_point_id?: number;
  userDeliveryAddress?: UserDeliveryAddress;
  international_form?: {postal_code?: string; region?: string; address?: string};
  kladr_full_address?: string;
  /** Of the chosen address, as the delivery service names it. */
  delivery_kladr_id?: string;
  /** One that only the buyer knows: a manager finds the way to it. */
  addressManager?: string;
  /** Of the chosen address, as it was found. */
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
  /** The saved card to pay with; absent for a new one. */
  card_data?: SavedCard;
  need_save_card?: boolean;
  /** "+N" to receive, "-N" to spend. */
  bonus?: string;

  comment?: string;
  /** The names of the consents that the buyer has given. */
  agreements?: Record<string, boolean>;
  pin_code?: string;

  /** Earlier orders' goods that come with this one; empty when the buyer doesn't want them. */
  check_ready?: string;
};

/** Whether what is in the cart can be ordered now. */
export type OrderCondition = {
  checkout_allowed?: boolean;
  /** At least the partners' goods. */
  remote_allowed?: boolean;
  min_order_sum?: number;
  order_sum?: number;
  /** The warehouses that the goods come from. */
  stock_ids?: number[] | string;
};

/** What the server makes of it. */
export type PlacedOrder = OrderRecord & {
  id: number;
  total?: number;
  items_count?: number;
  payment_id?: number;
  /** Where the buyer pays; absent when there is nothing to pay yet. */
  payment_form_data?: GatewayData;
};

/** Whether and why an order can be cancelled. */
export type CancelInfo = {status?: unknown; reasons?: {id: number; title?: string}[]};

/** What the buyer is asked who gives an order so many stars. */
export type FeedbackGrade = {
  title?: string;
  questions?: {title?: string; values?: {name?: string; value: number | string}[]}[];
};

export type OrderFeedback = {
  gradeValues?: (number | string)[];
  comment?: string;
  starsCount?: number;
};

/** An order that waits at a pickup point. */
export type QrOrder = {id: number; pinCode?: number; [field: string]: unknown};

/** An order on its way, as the home page and the profile show it. */
export type ActualOrder = {
  id: number;
  type_name?: string;
  title?: string;
  /** How far it has come. */
  delivery_info?: string;
  status_color?: string;
  status_color_dark?: string;
  need_pay?: boolean;
  total_cost?: number;
  item_photo_list?: string[];
  /** How many more there are. */
  items_photo_count?: number;
  pin_code?: number | string;
};

/** An order that more goods can join. */
export type ActiveOrder = {
  id: number;
  /** What the marketplace calls it: an order, or a request in a joint purchase. */
  type_name?: string;
  delivery_name?: string | null;
  status?: {name?: string; color?: string};
  item_count?: number;
  unit_count?: number;
  /** In the currency that was asked for. */
  total_cost?: number;
  item_photo_list?: (string | {uri?: string; imageSrc?: string})[];
  created_at?: string;
};

/** An order among others, or an item of one. */
export type OrderLine = {
  id: number;
  created_at?: string;
  total?: number;
  items_count?: number;
  item_img?: string;
};
