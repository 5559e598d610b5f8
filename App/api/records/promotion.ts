export type PromoCode = {
  code: string;
  title?: string;
  dateInfo?: {text?: string; color?: string};
  /** HTML. */
  description?: string;
};

export type PersonalDiscount = {
  title?: string;
  description?: string;
  discount?: string;
  color?: string;
  backgroundColor?: string;
  darkBackgroundColor?: string;
  url?: string;
};

/** Mailings of one category through one channel, for example promotions as push notifications. */
export type MindboxSubscription = {
  mindbox_id: string;
  category?: string;
  is_active?: boolean;
  transport?: {'@type'?: string; id?: string; name?: string};
};
