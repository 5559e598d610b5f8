import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import type {LinkParams} from 'App/store/stuff/links';

/** `categoryId` is the id of the page's category or brand, for analytics. */
export const useOpenBanner = (categoryId?: number, params?: LinkParams) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  return (banner: BannerRecord, position: number) => {
    if (banner.url) {
      dispatch(stuffActions.openUrl(banner.url, params));
    }
    IvuAnalytics.bannerClick(banner, position, categoryId, undefined, route);
  };
};
