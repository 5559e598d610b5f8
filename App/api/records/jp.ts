import type {DeliveryPaymentType} from './delivery';
import type {City} from './location';

/** What an organiser buys for several participants. Its sums are roubles. */
export type JPPurchase = {
  id: number;
  user_id?: number;
  /** One of the constants' `JPStatus`. */
  jp_status_id?: number;
  /** Until then participants can send requests: "2026-11-02 16:00:00+05". */
  ended_at?: string;
  request_count_all?: number;
  request_count_new?: number;
  request_count_approved?: number;
  request_count_declined?: number;
  /** There are requests that could still be chosen for the order. */
  is_pending_request?: boolean;
  /** The participants' requests chosen for the order. */
  jp_purchase_selected_orders?: {order_id: number}[];
  /** What they cost together. */
  jp_purchase_selected_subtotal?: number | string;
  jp_purchase_selected_delivery_sum?: number | null;
  /** What the organiser earns by them. */
  jp_purchase_selected_markup?: number;
};

/** A pickup point or a district of an organiser; the buyer pays `sum`, null while a manager has to set it. */
export type JPDelivery = {id: number; text?: string; sum?: number | null; cost?: number | null};

/** An organiser whom a buyer's request can go to, with the ways to get the goods. */
export type JPOrganizer = {
  id: number;
  name?: string;
  photo_url?: string;
  /** When the goods come to him. */
  delivery_date?: string;
  /** Roubles. */
  jp_prepayment?: number;
  jp_payment_types?: DeliveryPaymentType[];
  organizer_info?: string;
  jp_purchase?: {id?: number};
  jp_address_delivery?: JPDelivery[];
  jp_pickup_delivery?: JPDelivery[];
};

/** A participant's part in a joint purchase. */
export type JPOrder = {
  order_id?: number;
  jp_purchase_id?: number;
  /** One of the constants' `jpRequestStatus`. */
  jp_order_status_id?: number;
  name?: string;
  phone?: string;
  email?: string;
  reserved_at?: string | null;
  is_confirmed?: boolean;
  can_confirm?: boolean;
  markup?: number;
  /** What the organiser takes for bringing the goods. */
  delivery_sum?: number;
  /** The organiser's own note. */
  comment?: string | null;
};

export type JPRequestItem = {
  id: number;
  item_id?: number;
  item_sid?: number;
  item_img?: string;
  item_name?: string;
  qty?: number;
  /** "230.00" */
  price?: string;
};

/** A participant's order as its organiser sees it. */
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

/** `type`: one of the constants' `jpTypes`, who may give it. */
export type JPCancelReason = {id: number; name?: string; type?: number};
