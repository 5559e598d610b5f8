export type Trademark = {
  id: number;
  name?: string;
  description?: string;
  /** The logo. */
  listing_image?: string;
};

/** A trademark among others. */
export type TrademarkListItem = {
  id: number;
  title?: string;
  description?: string;
  /** The logo. */
  imageSrc?: string;
  url?: string;
  isExclusive?: boolean;
};

/** The marketplace's own trademarks of one category. */
export type OurTrademarksGroup = {category?: string; items?: TrademarkListItem[]};

/** How a trademark's page is laid out. */
export type TrademarkPage = {id: number; viewPage?: string; isAdult?: boolean};
