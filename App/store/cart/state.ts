import type {
  CartDiscount,
  CartDiscountInfo,
  CartInfo,
  CartItem,
  CartNotice,
  Gift,
  PageMeta,
} from 'App/api/records/cart';
import type {ServerItem} from 'App/api/records/item';
import type {Creators, HandlersOf} from 'App/store/actions';
import type {PagedList} from 'App/store/pagedList';

/** A row of the cart, or an item on its way there. */
export type ItemForCart = ServerItem & Pick<CartItem, 'is_calculated_cart'>;

/** An item for which a hint at the fee on small quantities is still to be shown. */
export type RetailToast = {id: number; qty: number};

/** A row that has left the list before the server's answer. */
export type RemovedRow = {
  id: number;
  isUnavailable: boolean;
  /** Absent while the server is still adding the item: nothing has counted it yet. */
  row?: ItemForCart & Pick<CartItem, 'qty'>;
  /** Its place in the list; -1 on a page that isn't loaded. */
  index: number;
};

export type CartState = {
  info: CartInfo;
  /** The summary is from before the last change: its sums must not be shown. */
  isSumStale: boolean;
  /** Rows are being loaded. */
  fetchingCart: boolean | null;
  /** The whole list was asked for anew, and isn't there yet. */
  isListReloading: boolean;
  /** The page of rows that couldn't be loaded; null while it is asked for again. */
  failedPage: number | null;
  itemList: CartItem[];
  /** The sort in which the rows came; absent if neither the buyer's nor the server's own was known by then. */
  sort?: string;
  meta: PageMeta | null;
  gifts: Gift[];
  reserved: Gift[];
  /** The rows that a notice is about, by its id. */
  noticeItems: Record<string, PagedList<CartItem>>;
  discounts: CartDiscount[] | null;
  cartNotices: CartNotice[];
  /** How often the server has answered which notices there are, even if there are none. */
  noticeLoadCount: number;
  /** Id of the notice whose rows are on screen. */
  currentNoticeType: string | null;
  fetchingClearCart: boolean;
  /** Rows that can no longer be bought. */
  unavailableList: CartItem[];
  unavailableMeta: PageMeta | null;
  unavailableLoad: 'running' | 'failed' | null;
  /** The buyer is on his way to the checkout: its button takes no second press. */
  isCheckingOut: boolean;
  /** Rows whose removal the server hasn't answered yet: its pages and counts may still hold them. */
  removedRows: RemovedRow[];
  /** How many goods a guest had when he last set out to sign in. */
  countBeforeSignIn?: number;
  /** How many goods somebody who has just signed in had as a guest; absent once the cart of his account is there. */
  guestCount?: number;
  /** After a sign-in the cart also has goods from the buyer's account, and he hasn't been told yet. */
  hasMergedItems?: boolean;
  cartDiscountInfo?: CartDiscountInfo;
  retailToastsData?: RetailToast[];
};

export const INITIAL_STATE: CartState = {
  info: {},
  isSumStale: false,
  fetchingCart: null,
  isListReloading: false,
  failedPage: null,
  itemList: [],
  meta: null,
  gifts: [],
  reserved: [],
  noticeItems: {},
  discounts: null,
  cartNotices: [],
  noticeLoadCount: 0,
  currentNoticeType: null,
  fetchingClearCart: false,
  unavailableList: [],
  unavailableMeta: null,
  unavailableLoad: null,
  isCheckingOut: false,
  removedRows: [],
};

/** How the slice answers to one subject's actions. */
export type CartHandlers<Actions extends Creators> = HandlersOf<CartState, Actions>;

export const changeCount = (count = 0, change: number) => Math.max(0, count + change);

export const changeTotal = (meta: PageMeta | null | undefined, change: number): PageMeta => ({
  ...meta,
  totalCount: changeCount(meta?.totalCount, change),
});
