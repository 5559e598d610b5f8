import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {catalogActions} from 'App/store/catalog';
import {selectAreBannersSettled} from 'App/store/catalog/banners';
import {getSelectedCityId} from 'App/store/location';
import {selectDay} from 'App/store/stuff';

type BannerPage = {
  pageType: string;
  /** Nothing is asked for as long as it is unknown. */
  categoryId?: number;
  placeId: number | number[];
};

/**
 * Asks for the banners of a page, and anew in another city or on another day, which may have others. Belongs outside
 * a list: its header is made anew with each change of layout. Answers whether they are known, if only that there are
 * none.
 */
export const useLoadBanners = ({pageType, categoryId, placeId}: BannerPage) => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const day = useAppSelector(selectDay);
  useEffectWhenFocused(() => {
    if (categoryId) {
      dispatch(catalogActions.bannersRequest({categoryId, placeId, pageType, isAnew: true}));
    }
  }, `${categoryId} ${cityId} ${day}`);
  return useAppSelector(
    state => !categoryId || selectAreBannersSettled(state, pageType, categoryId),
  );
};
