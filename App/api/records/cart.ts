import type {ItemBadge, ItemPrices, ServerItem} from './item';
import type {BadgeDescriptors} from './itemList';

/** One row of the cart: the row's own fields under those of its item; `id` and `sid` are the item's. */
export type CartItem = Omit<ServerItem, 'prices'> & {
  qty?: number;
  prices?: ItemPrices;
  discount?: unknown;
  /** The row is selected for the order. */
  is_calculated_cart?: boolean;
  is_remote_store?: 0 | 1;
  is_gift?: boolean;
  video_file_url?: string;
  unitWeight?: string | number;
  has_accessory_items?: boolean;
  restrictions?: {temperature_restriction_text?: string; settlement_restriction_text?: string};
};

export type CartSummaryLine = {
  label?: string;
  value?: string | number;
  /** More about it: a text, or one with a title of its own. */
  description?: string | {title?: string; text?: string};
  /** A discount, whose parts can be shown. */
  withTooltip?: boolean;
};

export type CartSummaryBlocks = {
  total?: CartSummaryLine[];
  info?: CartSummaryLine[];
  cartTotalSum: number;
  discount: number;
  goods: number;
  remoteSum: number;
};

/** Whether the cart has reached a discount. */
export type CartDiscountProgress = {id: number | string; isComplete?: boolean};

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
  /** What makes this order dearer, such as a way to pay. */
  costModifiers?: {name?: string; cost?: number; texts?: {description?: string}}[] | null;
  volumeDiscount?: {discounts?: CartDiscountProgress[]};
  wholesale?: {discounts?: CartDiscountProgress[]};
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
export type Gift = Partial<ServerItem> & {
  giftId?: number;
  giftRulesText?: string;
  qty?: number;
  /** How many of it the buyer has reserved. */
  cartItem?: {qty?: number};
  reserved_qty?: number;
  stock_qty?: number;
  /** The promotion in which it was reserved. */
  set_id?: number;
  set_name?: string;
  is_gift?: boolean;
  badges?: ItemBadge[];
};

/** What every cart request answers. */
export type CartResponse = {
  info?: CartInfo;
  itemList?: CartItem[];
  item?: CartItem;
  meta?: PageMeta & {badges?: BadgeDescriptors};
  gifts?: Gift[];
  reserved?: Gift[];
  cart_discount_info?: CartDiscountInfo;
};

/** The answer to a change of one row has the row's own fields too. */
export type CartItemResponse = CartResponse &
  Pick<CartItem, 'qty' | 'price' | 'price_max' | 'prices' | 'discount' | 'is_calculated_cart'> & {
    item_id?: number;
    item_sid?: number;
  };

/** `text` is the unit of the sum; without it the sum is in the user's currency. */
export type CartDiscountLine = {title?: string; sum?: number | string; text?: string};

/** What the discounts of the cart come to. */
export type CartDiscountInfo = {total?: CartDiscountLine; items?: CartDiscountLine[]};

/** An offer that applies to the cart, and how far the cart is from it. */
export type CartDiscount = {
  id: number | string;
  type?: string;
  typeId?: string;
  title?: string;
  targetConditionText?: string | null;
  discountConditionText?: string | null;
  hint?: string | null;
  /** HTML, as is the description. */
  tooltip?: string | null;
  description?: string;
  thumbnail?: {type?: string; uri?: string};
  currentValue?: number;
  targetValue?: number;
  progressColor?: string;
  progressColorDark?: string;
};

/** The button takes a group of rows, named by `transferAction`, out of the order. */
export type CartNoticeButton = {
  text?: string;
  sum?: number | string;
  transferAction?: number | string;
};

/** What the buyer should know about some rows of the cart. */
export type CartNotice = {
  /** One of the constants' `cartNoticeTypes`. */
  id: string;
  text?: string;
  description?: string;
  /** Title of the list of those rows. */
  screenTitle?: string;
  /** To be looked at before checkout. */
  isPreOrder?: boolean;
  isPreCheckoutNotice?: boolean;
  popupData?: {
    info?: string;
    sumText?: string;
    buttons?: {main?: CartNoticeButton; secondary?: CartNoticeButton};
  };
};
