/** A joint purchase that its organiser is ordering. */
export type JPPurchase = {
  id: number;
  /** The participants' requests chosen for the order. */
  jp_purchase_selected_orders?: {order_id: number}[];
};

/** An organiser whom a buyer's request can go to, with the ways to get the goods. */
export type JPOrganizer = {
  id?: number;
  jp_purchase?: {id?: number};
  jp_address_delivery?: {id: number; text?: string; sum?: number; cost?: number}[];
  jp_pickup_delivery?: {id: number; sum?: number}[];
};
