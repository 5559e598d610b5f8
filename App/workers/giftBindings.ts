import {giftActions} from 'App/store/gift';
import {latest, loaded, ofUser, queued} from './bindings';

const gift = loaded(() => import('./gift'));

export const giftBindings = [
  ofUser(
    latest(giftActions.getUserPromotionRequest, gift('getUserPromotion')),
    latest(giftActions.getGiftsIdsRequest, gift('getUserGiftsIds')),
    latest(giftActions.getStatGiftsRequest, gift('getStatGifts')),
    // One after the other: the last quantity of a gift counts.
    queued(giftActions.changeReserveGiftsRequest, gift('changeReserveGifts')),
    latest(giftActions.getReserveGiftsRequest, gift('getReserveGifts')),
    latest(giftActions.removeAllReserveGiftsRequest, gift('removeAllReserveGifts')),
  ),
];
