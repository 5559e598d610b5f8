import {Constants} from 'App/config/Constants';
import {withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {locationActions} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {mapValues} from 'es-toolkit/object/mapValues';
import type {Banners, CatalogHandlers, CatalogState, Id} from './state';

/**
 * `categoryId` is the id of the page that shows the banners: a category, a brand or a fixed page.
 */
export const bannerActions = createActions({
  /**
   * With several places, uses the first one for which the server returns a list of banners, even if
   * that list is empty.
   */
  bannersRequest: (fields: {
    categoryId: Id;
    placeId: number | number[];
    pageType: string;
    /**
     * Replaces the banners of these places. If the request fails, they stay, unless they are for
     * another city.
     */
    isReload?: boolean;
  }) => fields,
  bannersSuccess: (data: Banners, cityId?: number) => ({data, cityId}),
  bannersFailure: (data: Banners, cityId?: number) => ({data, cityId}),
  clearBanners: (fields: {categoryId: Id; placeId?: Id; pageType: string}) => fields,
});

/**
 * Adds banners to the places of a page. Existing banners stay: a reload removes them beforehand. If
 * the new list is longer, its additional banners are added.
 */
const addPlaces = (
  currentPlaces: Banners[string][string] = {},
  places: Banners[string][string],
): Banners[string][string] => ({
  ...currentPlaces,
  ...mapValues(places, (list, placeId) => {
    const currentBanners = currentPlaces[placeId] ?? [];
    return list.length > currentBanners.length
      ? [...currentBanners, ...list.slice(currentBanners.length)]
      : currentBanners;
  }),
});

const addBanners = (banners: Banners, added: Banners): Banners => ({
  ...banners,
  ...mapValues(added, (pages, pageType) => ({
    ...banners[pageType],
    ...mapValues(pages, (places, pageId) => addPlaces(banners[pageType]?.[pageId], places)),
  })),
});

/**
 * Adds the loaded banners, and stores for which city they are. `fetchingBanners` stays true until
 * the last pending request has ended.
 */
const endRequest = (
  state: CatalogState,
  {data, cityId}: {data: Banners; cityId?: number},
): CatalogState => {
  const bannersRequestsCount = state.bannersRequestsCount - 1;
  const loadedCities = mapValues(data, (pages, pageType) => ({
    ...state.bannerCities[pageType],
    ...mapValues(pages, () => cityId),
  }));
  return {
    ...state,
    banners: addBanners(state.banners, data),
    bannerCities: {...state.bannerCities, ...loadedCities},
    bannersRequestsCount,
    fetchingBanners: bannersRequestsCount > 0,
  };
};

/**
 * Removes the banners of a place. Also removes a page without other places, so that its banners
 * count as not loaded (`selectAreBannersSettled`). Without `placeId`, a page with several places
 * stays unchanged.
 */
const removeBanners = (
  banners: Banners,
  {categoryId, placeId, pageType}: ReturnType<typeof bannerActions.clearBanners>,
): Banners => {
  const pages = banners[pageType];
  const places = pages?.[categoryId];
  if (!places || (placeId !== undefined && !places[placeId])) {
    return banners;
  }
  const hasOtherPlaces = Object.keys(places).length > 1;
  if (hasOtherPlaces) {
    return placeId === undefined
      ? banners
      : {...banners, [pageType]: {...pages, [categoryId]: withoutKeys(places, placeId)}};
  }
  const hasOtherPages = Object.keys(pages).length > 1;
  return hasOtherPages
    ? {...banners, [pageType]: withoutKeys(pages, categoryId)}
    : withoutKeys(banners, pageType);
};

/**
 * Removes the stories if the city has changed. Their row keeps its space and loads the new stories
 * automatically.
 */
export const clearStories = (
  state: CatalogState,
  {selectedCity}: ReturnType<typeof locationActions.setCitySuccess>,
): CatalogState => {
  const {pageType, pageId} = Constants.banners;
  return state.bannerCities[pageType.mainScreen]?.[pageId.catalog] === selectedCity.id
    ? state
    : {...state, banners: withoutKeys(state.banners, pageType.mainScreen)};
};

export const bannerHandlers: CatalogHandlers<typeof bannerActions> = {
  BANNERS_REQUEST: state => ({
    ...state,
    bannersRequestsCount: state.bannersRequestsCount + 1,
    fetchingBanners: true,
  }),
  BANNERS_SUCCESS: endRequest,
  BANNERS_FAILURE: endRequest,
  CLEAR_BANNERS: (state, action) => ({...state, banners: removeBanners(state.banners, action)}),
};

/** Whether a request for a page's banners has ended, even if there are none or it has failed. */
export const selectAreBannersSettled = ({catalog}: RootState, pageType: string, pageId: Id) =>
  catalog.banners[pageType]?.[pageId] !== undefined;
export const selectBanners = ({catalog}: RootState, pageType: string, pageId: Id, placeId: Id) =>
  catalog.banners[pageType]?.[pageId]?.[placeId];
export const selectBannersCityId = ({catalog}: RootState, pageType: string, pageId: Id) =>
  catalog.bannerCities[pageType]?.[pageId];
