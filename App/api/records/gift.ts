/** A promotion with presents. Some answers name its id `set_id`. */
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
  /** How many are left to choose. */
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

/** A discount that comes as a present. The three texts are HTML. */
export type GiftDiscount = {
  id: number;
  name?: string;
  itemId?: number;
  itemPhoto?: string;
  description?: string;
  condition?: string;
  usage?: string;
  /** The file with the conditions. */
  filePath?: string;
  isActiveOffer?: boolean;
  isAdult?: boolean;
};
