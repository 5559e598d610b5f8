import type {DeliveryPaymentType} from './delivery';
import type {Item} from './item';
import type {City} from './location';

/** A joint purchase that its organiser is ordering. */
export type JPPurchase = {
  id: number;
  /** The participants' requests chosen for the order. */
  jp_purchase_selected_orders?: {order_id: number}[];
  /** What they cost together. */
  jp_purchase_selected_subtotal?: number | string;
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
  reserved_at?: string | null;
  is_confirmed?: boolean;
  can_confirm?: boolean;
  markup?: number;
  comment?: string | null;
};

/** A participant's order as its organiser sees it. */
export type JPRequest = {
  id: number;
  jp_order?: JPOrder;
  jp_order_status?: {id?: number; name?: string};
  delivery_date_text?: string;
  delivery_total_cost?: number;
  qty?: number;
  items_count?: number;
  subtotal?: number;
  created_at?: string;
  user?: {id?: number; name?: string; email?: string; phone?: string};
  settlement?: City;
  items?: Item[];
  badges?: unknown[];
  order_delivery?: unknown;
};
