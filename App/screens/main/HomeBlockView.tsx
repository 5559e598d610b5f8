import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord, HomeBlock} from 'App/api/records/banner';
import {Banners} from 'App/components/banners/Banners';
import {VideoBanner} from 'App/components/banners/VideoBanner';
import {FastOfferCarousel} from 'App/components/home/FastOfferCarousel';
import {ItemsTile} from 'App/components/home/ItemsTile';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {memo, useCallback} from 'react';
import {StyleSheet, View} from 'react-native';
import {BannerPicture} from './BannerPicture';
import {asKnownBlock, getAlgo} from './homeBlocks';
import {Heading, SeeAll} from './SeeAll';

type HomeBlockProps = {
  block: HomeBlock;
  /** Where the statuses and delivery dates of the block's goods are kept. */
  listId: string;
  /** In sight: banners may move and videos play. */
  isVisible: boolean;
};

const HOME_PAGE = Constants.banners.pageId.catalog;
const {isTablet} = deviceConfig;
const BEST_OFFER_WIDTH = isTablet ? 267 : 215;

const useBannerPress = () => {
  const dispatch = useAppDispatch();
  return useCallback(
    (banner: BannerRecord, number: number) => {
      if (banner.url) {
        dispatch(stuffActions.openUrl(banner.url, {isOpenedFromMain: true}));
      }
      const route = getInstance()?.getCurrentRoute();
      IvuAnalytics.bannerClick(banner, number || 1, HOME_PAGE, undefined, route);
    },
    [dispatch],
  );
};
