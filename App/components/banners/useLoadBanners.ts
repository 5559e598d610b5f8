import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {catalogActions} from 'App/store/catalog';
import {selectAreBannersSettled} from 'App/store/catalog/banners';
import {getSelectedCityId} from 'App/store/location';
import {selectDay} from 'App/store/stuff';

type BannerPage = {
  pageType: string;
  /** Nothing loads while this is undefined. */
  categoryId?: number;
  placeId: number | number[];
};

/**
 * Loads the banners of a page, and reloads them when the city or the day changes. Returns whether
 * loading has ended, with or without banners. Don't call this hook in a list's header, because the
 * header remounts whenever the layout changes.
 */
export const useLoadBanners = ({pageType, categoryId, placeId}: BannerPage) => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const day = useAppSelector(selectDay);
  useEffectWhenFocused(() => {
    if (categoryId) {
      dispatch(catalogActions.bannersRequest({categoryId, placeId, pageType, isReload: true}));
    }
  }, `${categoryId} ${cityId} ${day}`);
  return useAppSelector(
    state => !categoryId || selectAreBannersSettled(state, pageType, categoryId),
  );
};
