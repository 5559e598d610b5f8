import {giftActions} from 'App/store/gift';
import {unattended} from 'App/workers/unattended';
import {latest, latestPer, leading, loaded, ofUser} from './bindings';
import {chosen} from './choices';

const gift = loaded(() => import('./gift'));
const byPromotion = ({promoId}: {promoId: number}) => promoId;

export const giftBindings = [
  ofUser(
    latest(
      giftActions.getUserPromotionRequest,
      unattended(gift('getUserPromotion', giftActions.getUserPromotionFailure)),
    ),
    latestPer(
      giftActions.getGiftsIdsRequest,
      byPromotion,
      gift('getUserGiftsIds', ({promoId}) => giftActions.getGiftsIdsFailure(promoId)),
    ),
    latestPer(giftActions.getStatGiftsRequest, byPromotion, unattended(gift('getStatGifts'))),
    chosen(giftActions.changeReserveGiftsRequest, () => 'gifts', gift('changeReserveGifts')),
    latest(
      giftActions.getReserveGiftsRequest,
      unattended(gift('getReserveGifts', giftActions.getReserveGiftsFailure)),
    ),
    leading(giftActions.removeAllReserveGiftsRequest, gift('removeAllReserveGifts')),
  ),
];
