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

/** Cart row, or an item that is being added to the cart. */
export type ItemForCart = ServerItem & Pick<CartItem, 'is_calculated_cart'>;

/**
 * Pending toast about the extra fee for a small quantity of an item. It waits for the item's
 * status, which contains the fee.
 */
export type RetailToast = {id: number; qty: number};

/** Row whose removal the server hasn't confirmed yet. */
export type RemovedRow = {
  id: number;
  isUnavailable: boolean;
  /**
   * Row to restore if the removal fails. Undefined if the cart's counts don't include the item, for
   * example while the server is still adding it.
   */
  row?: ItemForCart & Pick<CartItem, 'qty'>;
  /** Index of the row in its list, or -1 if its page isn't loaded. */
  index: number;
};

export type CartState = {
  info: CartInfo;
  /** Whether the totals may be from before the last change. If so, they must not be shown. */
  isSumStale: boolean;
  fetchingCart: boolean | null;
  /**
   * Whether the whole list is reloading, not only some of its pages. Stays true after a failure,
   * until a reload succeeds.
   */
  isListReloading: boolean;
  /** Page of rows that failed to load. Null if none failed, or while the cart loads again. */
  failedPage: number | null;
  itemList: CartItem[];
  /**
   * Sort order in which the rows were loaded. Undefined if neither the user's choice nor the
   * default was known.
   */
  sort?: string;
  meta: PageMeta | null;
  gifts: Gift[];
  reserved: Gift[];
  /** Rows that a notice is about, by the notice's id. */
  noticeItems: Record<string, PagedList<CartItem>>;
  discounts: CartDiscount[] | null;
  cartNotices: CartNotice[];
  /**
   * How many times the notices have loaded, including empty responses. The cart's rows wait for
   * them.
   */
  noticeLoadCount: number;
  /** Id of the notice whose rows are visible. */
  currentNoticeType: string | null;
  fetchingClearCart: boolean;
  unavailableList: CartItem[];
  unavailableMeta: PageMeta | null;
  unavailableLoad: 'running' | 'failed' | null;
  /** Whether the checkout is being prepared. Disables the checkout button. */
  isCheckingOut: boolean;
  /**
   * Removals that the server hasn't confirmed yet. The pages and totals that it sends may still
   * include these rows.
   */
  removedRows: RemovedRow[];
  /**
   * Number of items in the guest's cart when they last started to sign in. Becomes `guestCount`
   * once they are signed in.
   */
  countBeforeSignIn?: number;
  /**
   * Number of items that the user had as a guest. If they had any and their account's cart contains
   * more, `hasMergedItems` becomes true. Undefined once that cart has loaded.
   */
  guestCount?: number;
  /**
   * After the sign-in, the cart also contains items from the user's account, and the user hasn't
   * been told yet.
   */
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

export type CartHandlers<Actions extends Creators> = HandlersOf<CartState, Actions>;

export const changeCount = (count = 0, change: number) => Math.max(0, count + change);

export const changeTotal = (meta: PageMeta | null | undefined, change: number): PageMeta => ({
  ...meta,
  totalCount: changeCount(meta?.totalCount, change),
});
