import type {Gift} from 'App/api/records/cart';
import type {GiftPromotion, GiftReservation, GiftSetStat, ReservedGift} from 'App/api/records/gift';
import type {Item} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {keyBy} from 'es-toolkit/array/keyBy';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';

export type GiftState = {
  /** False once it is known that a gift can still be chosen. */
  isReserved: boolean;
  /** The promotion that the user takes part in. */
  userPromotion: GiftPromotion;
  fetching: boolean;
  /** The gifts to choose from, with the reserved quantity where cart rows have theirs. */
  userGifts: Gift[];
  reserveGifts: ReservedGift[];
  statGifts: GiftSetStat;
  userAllPromotions: GiftPromotion[];
};

export const INITIAL_STATE: GiftState = {
  isReserved: true,
  userPromotion: {},
  fetching: false,
  userGifts: [],
  reserveGifts: [],
  statGifts: {},
  userAllPromotions: [],
};

export const giftActions = createActions({
  getUserPromotionRequest: (isNeedStat?: boolean) => ({isNeedStat}),
  getUserPromotionSuccess: (data: GiftPromotion) => ({data}),
  getUserPromotionFailure: () => undefined,
  getUserAllPromotionsSuccess: (data: GiftPromotion[]) => ({data}),
  getGiftsIdsRequest: (promoId: number) => ({promoId}),
  getGiftsIdsSuccess: (data?: Item[], giftItems?: Gift[]) => ({data, giftItems}),
  getGiftsIdsFailure: () => undefined,
  /** `isNeedTemplate` puts the place for a gift into the cart. */
  getStatGiftsRequest: (promoId: number, isNeedTemplate?: boolean) => ({promoId, isNeedTemplate}),
  getStatGiftsSuccess: (data: GiftSetStat) => ({data}),
  getStatGiftsFailure: () => undefined,
  /** A quantity of 0 releases the gift. */
  changeReserveGiftsRequest: (reserve: GiftReservation) => ({reserve}),
  changeReserveGiftsFailure: () => undefined,
  setReserveGiftsSuccess: (data: ReservedGift) => ({data}),
  removeReserveGiftsSuccess: (data: ReservedGift) => ({data}),
  getReserveGiftsRequest: () => undefined,
  getReserveGiftsSuccess: (data: ReservedGift[]) => ({data}),
  getReserveGiftsFailure: () => undefined,
  removeAllReserveGiftsRequest: (data: Pick<GiftReservation, 'user_id' | 'set_id'>) => ({data}),
  removeAllReserveGiftsSuccess: () => undefined,
  removeAllReserveGiftsFailure: () => undefined,
  clearAllGifts: () => undefined,
});

const started = (state: GiftState): GiftState => ({...state, fetching: true});
const ended = (state: GiftState): GiftState => ({...state, fetching: false});

const withId = ({set_id, ...promotion}: GiftPromotion): GiftPromotion =>
  set_id ? {...promotion, id: set_id} : promotion;

const reserve = (gift: Gift, reserved: Partial<ReservedGift>): Gift => ({
  ...gift,
  ...reserved,
  cartItem: {qty: reserved.reserved_qty ?? 0},
});

/** The gifts after the server has answered to the reservation of one of them. */
const changeReservation = (
  state: GiftState,
  reserved: ReservedGift,
  reserveGifts: ReservedGift[],
): GiftState => ({
  ...state,
  fetching: false,
  reserveGifts,
  isReserved: reserveGifts.length > 0,
  userGifts: state.userGifts.map(gift =>
    gift.sid === reserved.sid ? reserve(gift, reserved) : gift,
  ),
});

export const reducer = createReducer<GiftState, ActionsOf<typeof giftActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),

    GET_USER_PROMOTION_REQUEST: started,
    GET_USER_PROMOTION_SUCCESS: (state, {data}) => ({
      ...state,
      fetching: false,
      userPromotion: withId(data),
      isReserved: state.reserveGifts.length > 0,
    }),
    GET_USER_PROMOTION_FAILURE: state => ({
      ...state,
      fetching: false,
      userPromotion: Constants.object,
      isReserved: true,
    }),
    GET_USER_ALL_PROMOTIONS_SUCCESS: (state, {data}) => ({
      ...state,
      fetching: false,
      userAllPromotions: data.map(withId),
    }),
    GET_GIFTS_IDS_REQUEST: started,
    GET_GIFTS_IDS_SUCCESS: (state, {data, giftItems}) => {
      const entries = keyBy(giftItems ?? Constants.array, ({sid}) => sid ?? 0);
      return {
        ...state,
        fetching: false,
        userGifts:
          data && giftItems
            ? data.map(item => {
                const entry = entries[item.sid ?? 0];
                return {...item, cartItem: {qty: entry?.reserved_qty ?? 0}, ...entry} as Gift;
              })
            : Constants.array,
      };
    },
    GET_GIFTS_IDS_FAILURE: state => ({...state, fetching: false, userGifts: Constants.array}),
    GET_STAT_GIFTS_REQUEST: started,
    GET_STAT_GIFTS_SUCCESS: (state, {data}) => ({...state, fetching: false, statGifts: data}),
    GET_STAT_GIFTS_FAILURE: state => ({...state, fetching: false, statGifts: Constants.object}),

    CHANGE_RESERVE_GIFTS_REQUEST: started,
    CHANGE_RESERVE_GIFTS_FAILURE: ended,
    SET_RESERVE_GIFTS_SUCCESS: (state, {data}) => {
      const {reserveGifts} = state;
      const index = reserveGifts.findIndex(({sid}) => sid === data.sid);
      return changeReservation(
        state,
        data,
        index < 0 ? [...reserveGifts, data] : reserveGifts.with(index, data),
      );
    },
    REMOVE_RESERVE_GIFTS_SUCCESS: (state, {data}) =>
      changeReservation(
        state,
        data,
        state.reserveGifts.filter(({sid}) => sid !== data.sid),
      ),
    GET_RESERVE_GIFTS_REQUEST: started,
    GET_RESERVE_GIFTS_SUCCESS: (state, {data}) => {
      // Of several promotions the gifts of this one are loaded.
      const setId = data.find(({set_id}) => set_id)?.set_id;
      return {
        ...state,
        fetching: false,
        isReserved: true,
        reserveGifts: data,
        userPromotion: state.userAllPromotions.find(({id}) => id === setId) ?? state.userPromotion,
      };
    },
    GET_RESERVE_GIFTS_FAILURE: state => ({
      ...state,
      fetching: false,
      reserveGifts: Constants.array,
    }),
    REMOVE_ALL_RESERVE_GIFTS_REQUEST: started,
    REMOVE_ALL_RESERVE_GIFTS_SUCCESS: state => {
      const {stock_gifts = 0, gifts_in_cart = 0} = state.statGifts;
      return {
        ...state,
        fetching: false,
        isReserved: false,
        reserveGifts: Constants.array,
        userGifts: state.userGifts.map(gift => reserve(gift, {reserved_qty: 0})),
        statGifts: {
          ...state.statGifts,
          stock_gifts: stock_gifts + gifts_in_cart,
          gifts_in_cart: 0,
        },
      };
    },
    REMOVE_ALL_RESERVE_GIFTS_FAILURE: ended,
    CLEAR_ALL_GIFTS: () => INITIAL_STATE,
  },
);

export const selectUserPromotionId = ({gift}: RootState) => gift.userPromotion.id;
