import {giftActions} from 'App/store/gift';
import {retryInBackground} from 'App/workers/retryInBackground';
import {cancelOnSignOut, latest, latestPer, lazyWorkers} from './bindings';
import {optimistic} from './mutations';

const gift = lazyWorkers(() => import('./gift'));
const byPromotion = ({promoId}: {promoId: number}) => promoId;

export const giftBindings = [
  cancelOnSignOut(
    latest(
      giftActions.getUserPromotionRequest,
      retryInBackground(gift('getUserPromotion', giftActions.getUserPromotionFailure)),
    ),
    latestPer(
      giftActions.getGiftsIdsRequest,
      byPromotion,
      gift('getUserGiftsIds', ({promoId}) => giftActions.getGiftsIdsFailure(promoId)),
    ),
    latestPer(
      giftActions.getStatGiftsRequest,
      byPromotion,
      retryInBackground(gift('getStatGifts')),
    ),
    optimistic(giftActions.changeReserveGiftsRequest, () => 'gifts', gift('changeReserveGifts')),
    optimistic(
      giftActions.removeAllReserveGiftsRequest,
      () => 'gifts',
      gift('removeAllReserveGifts'),
    ),
    latest(
      giftActions.getReserveGiftsRequest,
      retryInBackground(gift('getReserveGifts', giftActions.getReserveGiftsFailure)),
    ),
  ),
];
