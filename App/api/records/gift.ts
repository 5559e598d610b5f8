/** Promotion with gifts. Some responses contain its id as `set_id`. */
export type GiftPromotion = {
  id?: number;
  set_id?: number;
  name?: string;
  /** HTML. */
  description?: string;
  activity_period?: {start_at?: string; stop_at?: string};
};

/** The user's progress in a promotion. */
export type GiftSetStat = {
  presents?: number;
  received_gifts?: number;
  gifts_in_cart?: number;
  /** Number of gifts that the user can still select. */
  stock_gifts?: number;
};

export type ReservedGift = {
  id?: number;
  sid?: number;
  set_id?: number;
  set_name?: string;
  reserved_qty?: number;
};

export type GiftReservation = {user_id: number; set_id: number; qty: number; item_sid: number};

/** Offer of a gift with a purchase. `description`, `condition` and `usage` are HTML. */
export type GiftDiscount = {
  id: number;
  name?: string;
  itemId?: number;
  itemPhoto?: string;
  description?: string;
  condition?: string;
  usage?: string;
  /** File with the conditions. */
  filePath?: string;
  isActiveOffer?: boolean;
  isAdult?: boolean;
};
