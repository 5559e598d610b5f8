import type {Api} from 'App/api/Api';
import {toRecords} from 'App/helpers/server/answers';
import {catalogActions} from 'App/store/catalog';
import {getSelectedCityId} from 'App/store/location';
import {every} from 'App/workers/bindings';
import {call, put, select} from 'typed-redux-saga';

/** Of several places the first that the server knows for the page is shown. */
function* getBanners(api: Api, request: ReturnType<typeof catalogActions.bannersRequest>) {
  const {categoryId: pageId, placeId, pageType, isWhole} = request;
  const cityId = yield* select(getSelectedCityId);
  const {ok, data} = yield* call(api.getBanners, cityId, pageId, placeId, pageType);
  const places = ok ? data?.[pageId] : undefined;
  const shown = [placeId]
    .flat()
    .map(id => ({id, banners: toRecords(places?.[id]?.banners)}))
    .find(({banners}) => banners);
  const page = shown?.banners?.length ? {[shown.id]: shown.banners} : {};
  // Who has changed the city has asked anew, and doesn't know yet what there is.
  const isOutdated = !!cityId && cityId !== (yield* select(getSelectedCityId));
  const added = isOutdated ? {} : {[pageType]: {[pageId]: page}};
  if (isWhole && !isOutdated) {
    yield* put(catalogActions.clearBanners({categoryId: pageId, pageType}));
  }
  yield* put(ok ? catalogActions.bannersSuccess(added) : catalogActions.bannersFailure(added));
}

export const bannerBindings = [every(catalogActions.bannersRequest, getBanners)];
