import type {DeliveryPaymentType} from './delivery';
import type {City} from './location';

/**
 * Joint purchase: an order that an organiser places for several participants. Sums are in roubles.
 */
export type JPPurchase = {
  id: number;
  user_id?: number;
  /** One of `Constants.JPStatus`. */
  jp_status_id?: number;
  /** Time until which participants can send requests, for example "2026-11-02 16:00:00+05". */
  ended_at?: string;
  request_count_all?: number;
  request_count_new?: number;
  request_count_approved?: number;
  request_count_declined?: number;
  /** Whether there are requests that the organiser can still select for the order. */
  is_pending_request?: boolean;
  /** Participants' requests that the organiser has selected for the order. */
  jp_purchase_selected_orders?: {order_id: number}[];
  /** Price of all selected requests. */
  jp_purchase_selected_subtotal?: number | string;
  jp_purchase_selected_delivery_sum?: number | null;
  /** Earnings of the organiser from the selected requests. */
  jp_purchase_selected_markup?: number;
};

/**
 * Pickup point of an organiser, or district to which they deliver. The buyer pays `sum`. It is null
 * until a manager sets it.
 */
export type JPDelivery = {id: number; text?: string; sum?: number | null; cost?: number | null};

/**
 * Organiser to whom a buyer can send a request, with their pickup points and delivery districts.
 */
export type JPOrganizer = {
  id: number;
  name?: string;
  photo_url?: string;
  /** When the organiser receives the items. */
  delivery_date?: string;
  /** In roubles. */
  jp_prepayment?: number;
  jp_payment_types?: DeliveryPaymentType[];
  organizer_info?: string;
  jp_purchase?: {id?: number};
  jp_address_delivery?: JPDelivery[];
  jp_pickup_delivery?: JPDelivery[];
};

/** A participant's part of a joint purchase. */
export type JPOrder = {
  order_id?: number;
  jp_purchase_id?: number;
  /** One of `Constants.jpRequestStatus`. */
  jp_order_status_id?: number;
  name?: string;
  phone?: string;
  email?: string;
  reserved_at?: string | null;
  is_confirmed?: boolean;
  can_confirm?: boolean;
  markup?: number;
  /** Delivery price that the organiser charges. */
  delivery_sum?: number;
  /** The organiser's own note. */
  comment?: string | null;
};

type JPRequestItem = {
  id: number;
  item_id?: number;
  item_sid?: number;
  item_img?: string;
  item_name?: string;
  qty?: number;
  /** For example "230.00". */
  price?: string;
};

/** A participant's order as the organiser sees it. */
export type JPRequest = {
  id: number;
  user_id?: number;
  jp_order?: JPOrder;
  jp_order_status?: {id?: number; name?: string};
  delivery_date_text?: string;
  delivery_total_cost?: number;
  qty?: number;
  items_count?: number;
  unit_count?: number;
  subtotal?: number;
  delivery_sum?: number;
  total?: number;
  created_at?: string;
  user?: {id?: number; name?: string; email?: string; phone?: string};
  settlement?: City;
  items?: JPRequestItem[];
  badges?: unknown[];
  order_delivery?: {delivery_type_name?: string; kladr_full_address?: string};
};

/**
 * `type` is one of `Constants.jpTypes`: a reason for participants or for organisers, or the reason
 * "other".
 */
export type JPCancelReason = {id: number; name?: string; type?: number};
