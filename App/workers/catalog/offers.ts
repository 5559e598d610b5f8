import type {Api} from 'App/api/Api';
import type {PromotionRecord} from 'App/api/records/catalog';
import type {ListResponse} from 'App/api/records/list';
import {catalogActions} from 'App/store/catalog';
import {getSelectedCityId} from 'App/store/location';
import {serverUrlSelector} from 'App/store/settings';
import {toServerUrl} from 'App/workers/customRequests';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

type Catalog = typeof catalogActions;

/** If the details fail to load, the promotion's list appears without them. */
export function* requestOfferInfo(
  api: ReadOnlyApi,
  {offerId}: ReturnType<Catalog['offerInfoRequest']>,
) {
  const {ok, data} = yield* call(api.getOffer, offerId);
  if (ok && data) {
    yield* put(catalogActions.offerInfoSuccess(data, offerId));
  }
}

export function* requestGiftDiscountInfo(
  api: ReadOnlyApi,
  {giftDiscountId}: ReturnType<Catalog['giftDiscountInfoRequest']>,
) {
  const cityId = yield* select(getSelectedCityId);
  const {ok, data} = yield* call(api.getGiftDiscountInfo, giftDiscountId, cityId);
  if (ok && data) {
    yield* put(catalogActions.giftDiscountInfoSuccess(data));
  }
}

export function* getVolumeDiscount(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getVolumeDiscount);
  if (ok) {
    yield* put(catalogActions.volumeDiscountSuccess(data?.items ?? []));
  }
}

export function* getPromoPage(
  api: Api,
  {offerType, url, page}: ReturnType<Catalog['promoPageRequest']>,
) {
  const address = toServerUrl(url, yield* select(serverUrlSelector));
  const {ok, data} = yield* call(api.customGetRequest, address, {page});
  yield* put(
    ok
      ? catalogActions.promoPageSuccess((data ?? {}) as ListResponse<PromotionRecord>, offerType)
      : catalogActions.promoPageFailure(offerType),
  );
}
