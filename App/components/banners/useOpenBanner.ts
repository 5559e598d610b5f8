import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import type {LinkParams} from 'App/store/stuff/links';

/**
 * Returns a function that opens a banner's link and reports the press under the page's category.
 * The opened page receives `params`.
 */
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
