export type Trademark = {
  id: number;
  name?: string;
  description?: string;
  /** Logo. */
  listing_image?: string;
};

export type TrademarkListItem = {
  id: number;
  title?: string;
  description?: string;
  /** Logo. */
  imageSrc?: string;
  url?: string;
  isExclusive?: boolean;
};

export type OurTrademarksGroup = {category?: string; items?: TrademarkListItem[]};

/** Data for opening a trademark's page. `viewPage` is the layout of the page. */
export type TrademarkPage = {id: number; viewPage?: string; isAdult?: boolean};
