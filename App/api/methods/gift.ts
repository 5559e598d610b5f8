import type {Gift} from 'App/api/records/cart';
import type {GiftPromotion, GiftReservation, GiftSetStat, ReservedGift} from 'App/api/records/gift';
import {get, path, post} from 'App/api/request';

export const giftMethods = {
  getPromotion: (userId: number) => get<GiftPromotion[]>('/set/', {user_id: userId}),

  /** Promotions in which the user can choose a gift now. */
  getUserPromotion: (userId: number) =>
    get<GiftPromotion[]>('/set/', {user_id: userId, has_present: 1}),

  getGiftsId: (setId: number, userId: number) =>
    get<GiftPromotion & {items?: Gift[]}>(path`/set/${setId}/`, {user_id: userId}),

  getStatGifts: (setId: number, userId: number) =>
    get<GiftSetStat>(path`/set/${setId}/stat/`, {user_id: userId}),

  getReserveGifts: (userId: number) => get<ReservedGift[]>('/reserve/', {user_id: userId}),

  changeReserveGifts: (reservation: GiftReservation) =>
    post<ReservedGift>('/reserve/', reservation),

  removeAllReserveGifts: (set: {user_id: number; set_id: number}) =>
    post('/reserve/release-all/', set),
};
