import type {Gift} from 'App/api/records/cart';
import type {GiftPromotion, GiftReservation, GiftSetStat, ReservedGift} from 'App/api/records/gift';
import type {Item} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {keyBy} from 'es-toolkit/array/keyBy';
import {createSelector} from 'reselect';
import {type ActionsOf, createActions, createReducer} from './actions';
import {selectPendingMutation} from './mutations';
import {changeList, failPage, type PagedList, requestPage, storePage} from './pagedList';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignIn, type SignOut} from './signOut';

/** Placeholder row in the cart for a gift that the user can select. */
export type TemplateGift = typeof Constants.templateGift & {
  /** Name of the promotion. */
  name?: string;
  /** Number of gifts that the user may select. Undefined until it is loaded. */
  presents?: number;
};

/**
 * Gift that the user can select. `cartItem` contains the reserved quantity, as in the rows of the
 * cart.
 */
export type UserGift = Item & Gift;

/**
 * Gifts belong to promotions. A user can have several promotions, so the maps are keyed by the
 * promotion's id.
 */
type GiftState = {
  /** Promotion that the user takes part in. */
  userPromotion: GiftPromotion;
  /**
   * How many times `userPromotion` has loaded, including results without a promotion. The cart's
   * rows wait for it.
   */
  promotionLoadCount: number;
  userGifts: Record<number, PagedList<UserGift>>;
  statGifts: Record<number, GiftSetStat | undefined>;
  reserveGifts: ReservedGift[];
  userAllPromotions: GiftPromotion[];
  /** How many times the user has removed all gifts of a promotion. */
  removalCount: number;
};

export const INITIAL_STATE: GiftState = {
  userPromotion: {},
  promotionLoadCount: 0,
  userGifts: {},
  statGifts: {},
  reserveGifts: [],
  userAllPromotions: [],
  removalCount: 0,
};

type GiftSet = GiftPromotion & {items?: Gift[]};
/** Desired quantity of a gift. 0 releases the gift. */
type GiftChange = Omit<GiftReservation, 'user_id'>;

export const giftActions = createActions({
  getUserPromotionRequest: () => undefined,
  getUserPromotionSuccess: (data: GiftPromotion) => ({data}),
  getUserPromotionFailure: () => undefined,
  getUserAllPromotionsSuccess: (data: GiftPromotion[]) => ({data}),
  getGiftsIdsRequest: (promoId: number, queryKey: string) => ({promoId, queryKey}),
  /**
   * `set` contains the promotion and the quantities of its gifts. `data` contains the gifts' item
   * data, such as names and images.
   */
  getGiftsIdsSuccess: (promoId: number, set: GiftSet, data: Item[]) => ({promoId, set, data}),
  getGiftsIdsFailure: (promoId: number) => ({promoId}),
  getStatGiftsRequest: (promoId: number) => ({promoId}),
  getStatGiftsSuccess: (promoId: number, data: GiftSetStat) => ({promoId, data}),
  changeReserveGiftsRequest: (reserve: GiftChange) => ({reserve}),
  /** `reserved_qty` is the new quantity. */
  setReserveGiftsSuccess: (data: ReservedGift) => ({data}),
  getReserveGiftsRequest: () => undefined,
  getReserveGiftsSuccess: (data: ReservedGift[]) => ({data}),
  getReserveGiftsFailure: () => undefined,
  removeAllReserveGiftsRequest: (promoId: number) => ({promoId}),
  removeAllReserveGiftsSuccess: (promoId: number) => ({promoId}),
  clearAllGifts: () => undefined,
});

const withId = ({set_id, ...promotion}: GiftPromotion): GiftPromotion =>
  set_id ? {...promotion, id: set_id} : promotion;

const setPromotion = (
  state: GiftState,
  userPromotion: GiftPromotion = Constants.object,
): GiftState => ({...state, userPromotion, promotionLoadCount: state.promotionLoadCount + 1});

const findPromotion = ({userPromotion, userAllPromotions}: GiftState, promoId?: number) =>
  [userPromotion, ...userAllPromotions].find(({id}) => id && id === promoId);

const withReservedQty = (gift: UserGift, reserved_qty = 0): UserGift => ({
  ...gift,
  reserved_qty,
  cartItem: {qty: reserved_qty},
});

const changeGifts = (
  {userGifts}: GiftState,
  promoId: number,
  change: (gift: UserGift) => UserGift,
): GiftState['userGifts'] => {
  const pages = userGifts[promoId];
  return pages ? {...userGifts, [promoId]: {...pages, items: pages.items?.map(change)}} : userGifts;
};

/**
 * Adds `count` to the promotion's gifts in the cart, and subtracts it from those that the user can
 * still select.
 */
const addToGiftCount = ({statGifts}: GiftState, promoId: number, count: number) => {
  const stat = statGifts[promoId];
  return stat
    ? {
        ...statGifts,
        [promoId]: {
          ...stat,
          gifts_in_cart: (stat.gifts_in_cart ?? 0) + count,
          stock_gifts: (stat.stock_gifts ?? 0) - count,
        },
      }
    : statGifts;
};

const isSameGift = (gift: ReservedGift, other: ReservedGift) =>
  gift.sid === other.sid && gift.set_id === other.set_id;

export const reducer = createReducer<GiftState, ActionsOf<typeof giftActions> | SignOut | SignIn>(
  INITIAL_STATE,
  {
    ...resetOnSignOut(INITIAL_STATE),

    GET_USER_PROMOTION_SUCCESS: (state, {data}) => setPromotion(state, withId(data)),
    GET_USER_PROMOTION_FAILURE: state => setPromotion(state),
    // Clear `userPromotion`, because the app loads all promotions only if none offers a gift now.
    GET_USER_ALL_PROMOTIONS_SUCCESS: (state, {data}) => ({
      ...setPromotion(state),
      userAllPromotions: data.map(withId),
    }),

    GET_GIFTS_IDS_REQUEST: (state, {promoId, queryKey}) => ({
      ...state,
      userGifts: changeList(state.userGifts, promoId, pages => requestPage(pages, {queryKey})),
    }),
    GET_GIFTS_IDS_SUCCESS: (state, {promoId, set: {items: entries, ...promotion}, data}) => {
      const bySid = keyBy(entries ?? Constants.array, ({sid}) => sid ?? 0);
      const items = data.map(item => {
        const entry = bySid[item.sid ?? 0];
        const giftFields = {id: item.id, set_id: promoId, is_gift: true};
        return withReservedQty({...item, ...entry, ...giftFields}, entry?.reserved_qty);
      });
      const others = state.userAllPromotions.filter(({id}) => id !== promoId);
      return {
        ...state,
        userGifts: changeList(state.userGifts, promoId, pages => storePage(pages, {items})),
        userAllPromotions: promotion.name
          ? [...others, {...promotion, id: promoId}]
          : state.userAllPromotions,
      };
    },
    GET_GIFTS_IDS_FAILURE: (state, {promoId}) => ({
      ...state,
      userGifts: changeList(state.userGifts, promoId, failPage),
    }),
    GET_STAT_GIFTS_SUCCESS: (state, {promoId, data}) => ({
      ...state,
      statGifts: {...state.statGifts, [promoId]: data},
    }),

    SET_RESERVE_GIFTS_SUCCESS: (state, {data}) => {
      const {sid, set_id = 0, reserved_qty = 0} = data;
      const loadedGift = state.userGifts[set_id]?.items?.find(gift => gift.sid === sid);
      const index = state.reserveGifts.findIndex(gift => isSameGift(gift, data));
      const others = state.reserveGifts.filter(gift => !isSameGift(gift, data));
      const position = index < 0 ? others.length : index;
      const reserveGifts = reserved_qty ? others.toSpliced(position, 0, data) : others;
      return {
        ...state,
        reserveGifts,
        userGifts: changeGifts(state, set_id, gift =>
          gift.sid === sid ? withReservedQty(gift, reserved_qty) : gift,
        ),
        statGifts: addToGiftCount(state, set_id, reserved_qty - (loadedGift?.reserved_qty ?? 0)),
      };
    },
    // A reserved gift shows which promotion the user takes part in.
    GET_RESERVE_GIFTS_SUCCESS: (state, {data}) => ({
      ...state,
      reserveGifts: data,
      userPromotion:
        findPromotion(state, data.find(({set_id}) => set_id)?.set_id) ?? state.userPromotion,
    }),
    GET_RESERVE_GIFTS_FAILURE: state => ({...state, reserveGifts: Constants.array}),
    REMOVE_ALL_RESERVE_GIFTS_REQUEST: state => ({
      ...state,
      removalCount: state.removalCount + 1,
    }),
    REMOVE_ALL_RESERVE_GIFTS_SUCCESS: (state, {promoId}) => ({
      ...state,
      reserveGifts: state.reserveGifts.filter(({set_id}) => set_id !== promoId),
      userGifts: changeGifts(state, promoId, gift => withReservedQty(gift)),
      statGifts: addToGiftCount(state, promoId, -(state.statGifts[promoId]?.gifts_in_cart ?? 0)),
    }),
    CLEAR_ALL_GIFTS: () => INITIAL_STATE,
    GUEST_SIGNED_IN: () => INITIAL_STATE,
  },
);

export const selectUserPromotionId = ({gift}: RootState) => gift.userPromotion.id;
export const selectPromotion = ({gift}: RootState, promoId?: number) =>
  findPromotion(gift, promoId);
export const selectGiftStat = ({gift}: RootState, promoId = 0) => gift.statGifts[promoId];
/**
 * Id of the promotion whose gift the user can still select. Undefined once a gift is in the cart.
 */
export const selectOfferedPromotionId = ({gift, cart}: RootState) =>
  gift.reserveGifts.length || cart.reserved.length ? undefined : gift.userPromotion.id;
/**
 * Whether the user has selected a gift that the cart doesn't list yet, because it is still loading.
 */
export const selectIsGiftPending = ({gift, cart}: RootState) =>
  !!gift.reserveGifts.length && !cart.reserved.length && !!cart.fetchingCart;
/** Placeholder row that the cart shows until the user selects a gift. */
export const selectTemplateGift = createSelector(
  selectOfferedPromotionId,
  ({gift}: RootState) => gift.userPromotion.name,
  state => selectGiftStat(state, selectOfferedPromotionId(state))?.presents,
  (offeredId, name, presents): TemplateGift[] =>
    offeredId && presents !== 0 ? [{...Constants.templateGift, name, presents}] : [],
);
const selectPendingReservation = (state: RootState, sid?: number) =>
  selectPendingMutation(
    state,
    giftActions.changeReserveGiftsRequest,
    ({reserve: {item_sid}}) => item_sid === sid,
  );
export const selectIsGiftChanging = (state: RootState, sid?: number) =>
  selectPendingReservation(state, sid) !== undefined;
export const selectPagedGifts = ({gift}: RootState, promoId = 0): PagedList<UserGift> =>
  gift.userGifts[promoId] ?? Constants.object;
/** Number of pieces that the user wants, even if the server hasn't confirmed the last change yet. */
export const selectGiftQty = (state: RootState, {sid, set_id}: Pick<UserGift, 'sid' | 'set_id'>) =>
  selectPendingReservation(state, sid)?.reserve.qty ??
  selectPagedGifts(state, set_id).items?.find(gift => gift.sid === sid)?.reserved_qty ??
  0;
