import {useLoadBanners} from 'App/components/banners/useLoadBanners';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {selectBanners} from 'App/store/catalog/banners';
import {trademarkActions} from 'App/store/trademarks';

const {trademark: PAGE_TYPE} = Constants.banners.pageType;
const {trademarks: PLACE} = Constants.banners.placeId;

export const useTrademark = (trademarkId: number) => {
  const dispatch = useAppDispatch();
  const load = () => {
    dispatch(trademarkActions.trademarkPageRequest(trademarkId));
    dispatch(trademarkActions.trademarkRequest(trademarkId));
  };
  useEffectWhenFocused(load, trademarkId);
  const page = useAppSelector(({trademarks}) => trademarks.pages[trademarkId]);
  const trademark = useAppSelector(({trademarks}) => trademarks.info[trademarkId]);
  const banners = useAppSelector(state => selectBanners(state, PAGE_TYPE, trademarkId, PLACE));
  // Retry automatically if only the layout has loaded. Without the layout, the screen shows a retry
  // button.
  useRetryWhenOnline(page && !trademark ? load : undefined);
  useLoadBanners({categoryId: trademarkId, placeId: PLACE, pageType: PAGE_TYPE});
  return {
    /** Layout of the page. Null if it failed to load. */
    page,
    trademark,
    banners,
    load,
  };
};
