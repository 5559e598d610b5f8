import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useRef} from 'react';

/**
 * Returns a function that reports a banner to analytics the first time that it becomes visible.
 * With `place`, such as a block's id, the same banner counts again in another place.
 */
export const useBannerImpressions = (pageId: number) => {
  const {route} = usePressOrigin();
  const seen = useRef(new Set<string>());
  return (banner: BannerRecord, index = 0, place?: number | string) => {
    const key = `${place ?? `banner ${banner.id}`}`;
    if (!seen.current.has(key)) {
      seen.current.add(key);
      IvuAnalytics.bannerView(banner, index, pageId, undefined, route);
    }
  };
};
