import type {Api} from 'App/api/Api';
import {catalogActions} from 'App/store/catalog';
import {latest, latestPer, lazyWorkers} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';
import {call, put} from 'typed-redux-saga';

/**
 * Loads the types of promotions. This saga isn't lazy, because links to promotions need the types
 * at startup.
 */
function* getOffers(api: Api) {
  const {ok, data} = yield* call(api.getOffers);
  yield* put(
    ok ? catalogActions.getOffersSuccess(data?.items ?? []) : catalogActions.getOffersFailure(),
  );
}

const offers = lazyWorkers(() => import('./offers'));

export const offerBindings = [
  latest(catalogActions.getOffersRequest, getOffers),
  latestPer(
    catalogActions.offerInfoRequest,
    ({offerId}) => offerId,
    retryInBackground(offers('requestOfferInfo')),
  ),
  latestPer(
    catalogActions.giftDiscountInfoRequest,
    ({giftDiscountId}) => giftDiscountId,
    retryInBackground(offers('requestGiftDiscountInfo')),
  ),
  latest(catalogActions.volumeDiscountRequest, retryInBackground(offers('getVolumeDiscount'))),
  latestPer(
    catalogActions.promoPageRequest,
    ({offerType}) => offerType,
    offers('getPromoPage', ({offerType}) => catalogActions.promoPageFailure(offerType)),
  ),
];
