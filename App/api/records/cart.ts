import type {Item, ItemBadge, ItemPrices} from './item';

/** One row of the cart: the row's own fields under those of its item; `id` and `sid` are the item's. */
export type CartItem = Omit<Item, 'prices'> & {
  qty?: number;
  prices?: ItemPrices;
  discount?: unknown;
  /** The row is selected for the order. */
  is_calculated_cart?: boolean;
  is_remote_store?: 0 | 1;
  is_gift?: boolean;
  img_url?: string;
  video_file_url?: string;
  unitWeight?: string | number;
  has_accessory_items?: boolean;
  restrictions?: {temperature_restriction_text?: string; settlement_restriction_text?: string};
};

export type CartSummaryLine = {label?: string; value?: string | number; withTooltip?: boolean};

export type CartSummaryBlocks = {
  total?: CartSummaryLine[];
  info?: CartSummaryLine[];
  cartTotalSum: number;
  discount: number;
  goods: number;
  remoteSum: number;
};

/** The summary of the whole cart; empty before the first answer. */
export type CartInfo = {
  sum?: number;
  itemsCount?: number;
  unitsCount?: number;
  cartDiscount?: number;
  hasFifaGoods?: boolean;
  notEnough?: boolean;
  enoughItemsCount?: number;
  hasRestrictedItems?: boolean;
  /** Kilograms, ready to show. */
  weight?: number | string;
  hasRemoteGoods?: boolean;
  remoteGoodsSum?: number;
  remoteGoodsSumWithoutDiscount?: number;
  remoteGoodsCount?: number;
  onlyRemoteGoods?: boolean;
  partialPurchaseEnabled?: boolean;
  sumCartNotCalculated?: number;
  isHeavy?: boolean;
  cartHeavySize?: number;
  selectionTotalCost?: number;
  selectionWeight?: number;
  isLegalTabHidden?: boolean;
  totalItemsCount?: number;
  notAvailableItemsCount?: number;
  hasAdultGoods?: boolean;
  isStretched?: boolean;
  costModifiers?: unknown;
  volumeDiscount?: unknown;
  wholesale?: unknown;
  giftsDiscount?: unknown;
  cart_summary_blocks?: CartSummaryBlocks;
  hasTransitItems?: boolean;
  isCheckoutReady?: boolean;
};

export type PageMeta = {
  currentPage?: number;
  pageCount?: number;
  perPage?: number;
  totalCount?: number;
};

/** A present that the cart's sum or a promotion earns. */
export type Gift = Partial<Item> & {
  giftId?: number;
  giftRulesText?: string;
  qty?: number;
  /** How many of it the buyer has reserved. */
  cartItem?: {qty?: number};
  reserved_qty?: number;
  stock_qty?: number;
  set_name?: string;
  is_gift?: boolean;
  badges?: ItemBadge[];
};

/** What every cart request answers. */
export type CartAnswer = {
  info?: CartInfo;
  itemList?: CartItem[];
  item?: CartItem;
  meta?: PageMeta & {badges?: unknown};
  gifts?: Gift[];
  reserved?: Gift[];
  cart_discount_info?: {total?: unknown; items?: unknown[]};
};
