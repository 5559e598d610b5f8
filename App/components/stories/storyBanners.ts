import type {BannerRecord} from 'App/api/records/banner';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectAreBannersSettled, selectBanners} from 'App/store/catalog/banners';
import type {RootState} from 'App/store/rootReducer';

const {pageId, pageType, placeId: places} = Constants.banners;
const PAGE = {categoryId: pageId.catalog, pageType: pageType.mainScreen};
const NONE = Constants.array as readonly BannerRecord[];

/** Banner place that contains the groups of stories. The pages of each group have another place. */
export const STORY_GROUPS_PLACE_ID = places.stories;

/**
 * Returns the banner place that contains the pages of a group. Undefined if the group has none: its
 * `place_id` is then the place of the groups.
 */
export const getPagesPlaceId = (group?: BannerRecord) => {
  const placeId = group?.params?.placeId ?? group?.place_id;
  return placeId === STORY_GROUPS_PLACE_ID ? undefined : placeId;
};

export const selectStoryBanners = (state: RootState, placeId?: number) =>
  (placeId !== undefined && selectBanners(state, PAGE.pageType, PAGE.categoryId, placeId)) || NONE;

/** Banners of a place: the groups of stories, or the pages of one group. */
export const useStoryBanners = (placeId?: number) => {
  const dispatch = useAppDispatch();
  const banners = useAppSelector(state => selectStoryBanners(state, placeId));
  /** Whether a request for the home page's banners has ended, even if there are none. */
  const isKnown = useAppSelector(state =>
    selectAreBannersSettled(state, PAGE.pageType, PAGE.categoryId),
  );
  const isLoading = useAppSelector(({catalog}) => catalog.fetchingBanners);
  const load = () => {
    if (placeId !== undefined && banners.length === 0) {
      dispatch(catalogActions.bannersRequest({...PAGE, placeId}));
    }
  };
  const forget = () => {
    if (placeId !== undefined) {
      dispatch(catalogActions.clearBanners({...PAGE, placeId}));
    }
  };
  return {banners, isKnown, isLoading, load, forget};
};
