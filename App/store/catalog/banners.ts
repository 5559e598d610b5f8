import {Constants} from 'App/config/Constants';
import {withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {locationActions} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {mapValues} from 'es-toolkit/object/mapValues';
import type {Banners, CatalogHandlers, CatalogState, Id} from './state';

/** `categoryId` is the id of the page: of a category, of a trademark, or a fixed one. */
export const bannerActions = createActions({
  /** Of several places the first one counts for which the server has a list of banners, even an empty one. */
  bannersRequest: (fields: {
    categoryId: Id;
    placeId: number | number[];
    pageType: string;
    /** The banners replace those before. If the request fails, the old ones stay, unless they are another city's. */
    isAnew?: boolean;
  }) => fields,
  bannersSuccess: (data: Banners, cityId?: number) => ({data, cityId}),
  bannersFailure: (data: Banners, cityId?: number) => ({data, cityId}),
  clearBanners: (fields: {categoryId: Id; placeId?: Id; pageType: string}) => fields,
});

/** What a place shows stays; a longer list only adds its end. */
const addPlaces = (
  shown: Banners[string][string] = {},
  places: Banners[string][string],
): Banners[string][string] => ({
  ...shown,
  ...mapValues(places, (list, placeId) => {
    const known = shown[placeId] ?? [];
    return list.length > known.length ? [...known, ...list.slice(known.length)] : known;
  }),
});

const addBanners = (banners: Banners, added: Banners): Banners => ({
  ...banners,
  ...mapValues(added, (pages, pageType) => ({
    ...banners[pageType],
    ...mapValues(pages, (places, pageId) => addPlaces(banners[pageType]?.[pageId], places)),
  })),
});

const endRequest = (
  state: CatalogState,
  {data, cityId}: {data: Banners; cityId?: number},
): CatalogState => {
  const bannersRequestsCount = state.bannersRequestsCount - 1;
  return {
    ...state,
    banners: addBanners(state.banners, data),
    bannerCities: {
      ...state.bannerCities,
      ...mapValues(data, (pages, pageType) => ({
        ...state.bannerCities[pageType],
        ...mapValues(pages, () => cityId),
      })),
    },
    bannersRequestsCount,
    fetchingBanners: bannersRequestsCount > 0,
  };
};

/** A page without places goes too, and so does a page type without pages. */
const removeBanners = (
  banners: Banners,
  {categoryId, placeId, pageType}: ReturnType<typeof bannerActions.clearBanners>,
): Banners => {
  const pages = banners[pageType];
  const places = pages?.[categoryId];
  if (!places || (placeId !== undefined && !places[placeId])) {
    return banners;
  }
  if (Object.keys(places).length <= 1) {
    return Object.keys(pages).length <= 1
      ? withoutKeys(banners, pageType)
      : {...banners, [pageType]: withoutKeys(pages, categoryId)};
  }
  return placeId === undefined
    ? banners
    : {...banners, [pageType]: {...pages, [categoryId]: withoutKeys(places, placeId)}};
};

/** Another city has other stories. Their row keeps its room, and asks for them by itself. */
export const forgetStories = (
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

/** Whether a request for a page's banners has come back, even if with none, or with a failure. */
export const selectAreBannersSettled = ({catalog}: RootState, pageType: string, pageId: Id) =>
  catalog.banners[pageType]?.[pageId] !== undefined;
export const selectBanners = ({catalog}: RootState, pageType: string, pageId: Id, placeId: Id) =>
  catalog.banners[pageType]?.[pageId]?.[placeId];
/** The city that the banners of a page are for. */
export const selectBannersCityId = ({catalog}: RootState, pageType: string, pageId: Id) =>
  catalog.bannerCities[pageType]?.[pageId];
