import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {BannerPicture} from 'App/components/banners/BannerPicture';
import {useOpenBanner} from 'App/components/banners/useOpenBanner';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {selectBanners} from 'App/store/catalog/banners';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, useWindowDimensions} from 'react-native';

type BannerCarouselProps = {
  /** Page that contains the banners. `placeId` is their position on that page. */
  categoryId: number;
  placeId: number;
  pageType: string;
  /** Scroll position to start from when the carousel mounts again. */
  currentOffset: number;
  onGetCurrentOffset: (offset: number) => void;
};

const GAP = 16;
const ASPECT_RATIO = 1.75;
const MAX_HEIGHT = 415;

export const BannerCarousel = (props: BannerCarouselProps) => {
  const {categoryId, placeId, pageType, currentOffset} = props;
  const isFocused = useIsScreenFocused();
  const {route} = usePressOrigin();
  const openBanner = useOpenBanner(categoryId);
  // Leaves room for the margin, the gap and the edge of the next banner.
  const width = useWindowDimensions().width - 2.5 * LAYOUT_INDENT;
  const banners = useAppSelector(state => selectBanners(state, pageType, categoryId, placeId))?.map(
    banner => ({...banner, placeId}),
  );
  const hasBanners = !!banners?.length;

  const reportBannerAt = (offset: number) => {
    const index = Math.round(offset / (width + GAP));
    const banner = banners?.[index];
    if (banner) {
      IvuAnalytics.bannerView(banner, index, categoryId, null, route);
    }
  };
  const reportShown = useEffectEvent(() => reportBannerAt(currentOffset));
  useEffect(() => {
    if (isFocused && hasBanners) {
      reportShown();
    }
  }, [isFocused, hasBanners]);

  return hasBanners ? (
    <ListCarousel
      testID="promotionBanners"
      data={banners}
      contentOffset={{x: currentOffset, y: 0}}
      snapToInterval={width + GAP}
      hasFastScroll
      style={styles.strip}
      contentContainerStyle={styles.content}
      onPageBeingChanged={(_page, offset) => {
        props.onGetCurrentOffset(offset);
        reportBannerAt(offset);
      }}
      renderItem={(banner, index) => (
        <BannerPicture
          banner={banner}
          number={index + 1}
          categoryId={categoryId}
          style={{width, height: Math.min(width / ASPECT_RATIO, MAX_HEIGHT)}}
          onPress={openBanner}
        />
      )}
    />
  ) : null;
};

const styles = StyleSheet.create({
  strip: {paddingHorizontal: 0},
  content: {gap: GAP, paddingTop: 24, paddingHorizontal: LAYOUT_INDENT},
});
