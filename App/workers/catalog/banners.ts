import type {BannersResponse} from 'App/api/records/banner';
import {Constants} from 'App/config/Constants';
import {toRecords} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {selectBanners, selectBannersCityId} from 'App/store/catalog/banners';
import {getSelectedCityId} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {every, latest} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

/**
 * Returns the banners of the first place for which the response contains a list, keyed by the
 * place's id. If that list is empty, the next place isn't used.
 */
const findBanners = (places: BannersResponse[string] | undefined, placeIds: number[]) => {
  for (const id of placeIds) {
    const banners = toRecords(places?.[id]?.banners);
    if (banners) {
      return banners.length ? {[id]: banners} : {};
    }
  }
  return {};
};

function* getBanners(api: ReadOnlyApi, request: ReturnType<typeof catalogActions.bannersRequest>) {
  const {categoryId: pageId, placeId, pageType, isReload} = request;
  const cityId = yield* select(getSelectedCityId);
  const {ok, data} = yield* call(api.getBanners, cityId, pageId, placeId, pageType);
  const toResult = ok ? catalogActions.bannersSuccess : catalogActions.bannersFailure;
  if (cityId && cityId !== (yield* select(getSelectedCityId))) {
    // End the request without banners, because the city has changed in the meantime. The page
    // requests the new city's banners itself.
    yield* put(toResult({}, cityId));
    return;
  }
  const placeIds = [placeId].flat();
  const areOldForSameCity = cityId === (yield* select(selectBannersCityId, pageType, pageId));
  // If a reload fails, keep the old banners, unless they are for another city.
  const keepsOld = !ok && areOldForSameCity;
  if (isReload && !keepsOld) {
    for (const id of placeIds) {
      yield* put(catalogActions.clearBanners({categoryId: pageId, placeId: id, pageType}));
    }
  }
  const banners = findBanners(ok ? data?.[pageId] : undefined, placeIds);
  yield* put(toResult({[pageType]: {[pageId]: banners}}, cityId));
}

const {pageType, pageId, placeId} = Constants.banners;

/**
 * Reloads the stories on a new day. If there are none, their row loads them when the home page is
 * refreshed.
 */
function* refreshStories() {
  const page = {pageType: pageType.mainScreen, categoryId: pageId.catalog};
  if (yield* select(selectBanners, page.pageType, page.categoryId, placeId.stories)) {
    const request = {...page, placeId: placeId.stories, isReload: true};
    yield* put(catalogActions.bannersRequest(request));
  }
}

export const bannerBindings = [
  every(catalogActions.bannersRequest, retryInBackground(getBanners, {screenWithError: 'Story'})),
  latest(stuffActions.dayBegan, refreshStories),
];
