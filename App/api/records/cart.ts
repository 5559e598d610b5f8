import type {ItemBadge, ItemPrices, ServerItem} from './item';
import type {BadgeDescriptors} from './itemList';

/** Row of the cart, merged with its item. `id` and `sid` are those of the item. */
export type CartItem = Omit<ServerItem, 'prices'> & {
  qty?: number;
  prices?: ItemPrices;
  discount?: unknown;
  /** Whether the row is selected for the order. */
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
  /** Explanation of the line: a text, or a text with a title. */
  description?: string | {title?: string; text?: string};
  /** Whether the line is a discount, which the user can press to see its parts. */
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

/** Whether the cart has reached this discount. */
export type CartDiscountProgress = {id: number | string; isComplete?: boolean};

/** Summary of the whole cart. Empty until the first response. */
export type CartInfo = {
  sum?: number;
  itemsCount?: number;
  unitsCount?: number;
  cartDiscount?: number;
  hasFifaGoods?: boolean;
  notEnough?: boolean;
  /** Number of selected rows. Undefined if the response contains only unavailable rows. */
  enoughItemsCount?: number;
  hasRestrictedItems?: boolean;
  /** In kilograms, rounded for display. */
  weight?: number | string;
  hasRemoteGoods?: boolean;
  remoteGoodsSum?: number;
  remoteGoodsSumWithoutDiscount?: number;
  remoteGoodsCount?: number;
  onlyRemoteGoods?: boolean;
  partialPurchaseEnabled?: boolean;
  sumCartNotCalculated?: number;
  isHeavy?: boolean;
  /** Maximum number of selected rows for which the server calculates discounts. */
  cartHeavySize?: number;
  selectionTotalCost?: number;
  selectionWeight?: number;
  isLegalTabHidden?: boolean;
  totalItemsCount?: number;
  notAvailableItemsCount?: number;
  hasAdultGoods?: boolean;
  isStretched?: boolean;
  /** Surcharges on the order, for example for the payment method. */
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

/** Gift in the cart, or gift that the user can choose in a promotion. */
export type Gift = Partial<ServerItem> & {
  giftId?: number;
  giftRulesText?: string;
  qty?: number;
  /** `qty` is how many of these gifts the user has reserved. */
  cartItem?: {qty?: number};
  reserved_qty?: number;
  stock_qty?: number;
  /** Promotion in which the gift was reserved. */
  set_id?: number;
  set_name?: string;
  is_gift?: boolean;
  badges?: ItemBadge[];
};

/** Response to cart requests, after `cartResponseTransform`. */
export type CartResponse = {
  info?: CartInfo;
  itemList?: CartItem[];
  item?: CartItem;
  meta?: PageMeta & {badges?: BadgeDescriptors};
  gifts?: Gift[];
  reserved?: Gift[];
  cart_discount_info?: CartDiscountInfo;
};

/** Response to a change of one row. It also contains the fields of this row. */
export type CartItemResponse = CartResponse &
  Pick<CartItem, 'qty' | 'price' | 'price_max' | 'prices' | 'discount' | 'is_calculated_cart'> & {
    item_id?: number;
    item_sid?: number;
  };

/** `text` is the unit of `sum`. Without `text`, the sum is in the user's currency. */
export type CartDiscountLine = {title?: string; sum?: number | string; text?: string};

export type CartDiscountInfo = {total?: CartDiscountLine; items?: CartDiscountLine[]};

/** Offer that applies to the cart, with the progress towards its target. */
export type CartDiscount = {
  id: number | string;
  type?: string;
  typeId?: string;
  title?: string;
  targetConditionText?: string | null;
  discountConditionText?: string | null;
  hint?: string | null;
  /** HTML, like `description`. */
  tooltip?: string | null;
  description?: string;
  thumbnail?: {type?: string; uri?: string};
  currentValue?: number;
  targetValue?: number;
  progressColor?: string;
  progressColorDark?: string;
};

/**
 * Button that removes a group of cart rows from the order. `transferAction` is the name of the
 * group.
 */
type CartNoticeButton = {
  text?: string;
  sum?: number | string;
  transferAction?: number | string;
};

/** Notice about some rows of the cart. */
export type CartNotice = {
  /** Usually a `name` from `Constants.cartNoticeTypes`. */
  id: string;
  text?: string;
  description?: string;
  /** Title of the screen that lists the rows of the notice. */
  screenTitle?: string;
  /** Whether the user has to see the notice before the checkout. */
  isPreOrder?: boolean;
  /** Whether this notice comes before the others with `isPreOrder`. */
  isPreCheckoutNotice?: boolean;
  popupData?: {
    info?: string;
    sumText?: string;
    buttons?: {main?: CartNoticeButton; secondary?: CartNoticeButton};
  };
};
