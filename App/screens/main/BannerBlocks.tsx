import {BannerPicture} from 'App/components/banners/BannerPicture';
import {BannerStrip} from 'App/components/banners/BannerStrip';
import {Banners} from 'App/components/banners/Banners';
import {useOpenBanner} from 'App/components/banners/useOpenBanner';
import {VideoBanner} from 'App/components/banners/VideoBanner';
import {Heading, SeeAll, useHasRowHeadings} from 'App/components/home/Heading';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Suspense, useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {EmptyBlock} from './EmptyBlock';
import type {HomeBlockProps} from './homeBlocks';
import {useIsStartupOver} from './useIsStartupOver';

const BannerTimer = lazyComponent(
  async () => (await import('App/components/banners/BannerTimer')).BannerTimer,
);

const {isTablet} = deviceConfig;

/**
 * The carousel takes at most this share of the window's height, so that a phone in landscape shows
 * that the page continues below.
 */
const MAX_SHARE = isTablet ? 1 : 0.7;

const useOpenMainBanner = () =>
  useOpenBanner(Constants.banners.pageId.catalog, {isOpenedFromMain: true});

export const MainCarousel = ({block, isVisible}: HomeBlockProps<'MainCarousel'>) => {
  const {banners} = block.data;
  const [first] = banners;
  const openBanner = useOpenMainBanner();
  const {width, height} = useWindowDimensions();
  // Behind the splash screen, the banners neither rotate nor count as seen.
  const isSplashOver = useAppSelector(({stuff}) => stuff.isLoaded) || deviceConfig.isDetox;
  return banners.length > 1 ? (
    <Banners
      banners={banners}
      pageType="main"
      isVisible={isVisible && isSplashOver}
      autoplayInFocus
      withoutLoop
      delay={TimeDelay.delay3000}
      height={Math.min((width - 2 * LAYOUT_INDENT) / 1.75, height * MAX_SHARE)}
      // Leaves room for the page's margins and for the edge of the next banner.
      offset={2 * LAYOUT_INDENT - 8}
      bannerStyles={styles.picture}
      onBannerPress={openBanner}
    />
  ) : (
    first && (
      <BannerPicture banner={first} style={styles.single} aspectRatio={1.65} onPress={openBanner} />
    )
  );
};

/** Banner that may have a countdown. It disappears when the countdown ends. */
export const SingleBanner = ({block}: HomeBlockProps<'SingleBanner'>) => {
  const {banner} = block.data;
  const {title, value, color} = banner.timer ?? {};
  const openBanner = useOpenMainBanner();
  // End time of the countdown that has run out. Not a boolean, because the next banner in this place
  // has its own countdown.
  const [endedAt, setEndedAt] = useState<string>();
  const isStartupOver = useIsStartupOver();
  if (value && endedAt === value) {
    return <EmptyBlock />;
  }
  return (
    <BannerPicture
      banner={banner}
      style={styles.single}
      aspectRatio={3}
      resizeMode="stretch"
      onPress={openBanner}
      testID={banner.image_src}
    >
      {isStartupOver && !!title && !!value && (
        <Suspense>
          <BannerTimer
            title={title}
            date={value}
            color={color}
            hideImage={() => setEndedAt(value)}
          />
        </Suspense>
      )}
    </BannerPicture>
  );
};

export const VideoBannerBlock = ({block, isVisible}: HomeBlockProps<'VideoBanner'>) => {
  const openBanner = useOpenMainBanner();
  return (
    <VideoBanner
      banner={block.data}
      style={styles.single}
      aspectRatio={2.4}
      isPlaying={isVisible}
      canLoadVideo={isVisible}
      onPress={openBanner}
    />
  );
};

export const HorizontalOffers = ({block}: HomeBlockProps<'HorizontalOffers'>) => {
  const {banners, moreUrl} = block.data;
  const openBanner = useOpenMainBanner();
  return (
    <>
      <View style={styles.offers}>
        {banners.slice(0, 2).map((banner, index) => (
          <BannerPicture
            key={banner.id}
            banner={banner}
            number={index + 1}
            style={[styles.picture, isTablet && styles.half]}
            aspectRatio={3}
            resizeMode="stretch"
            onPress={openBanner}
          />
        ))}
      </View>
      <SeeAll url={moreUrl} />
    </>
  );
};

export const BestOffers = ({block, isVisible, onSeeBanner}: HomeBlockProps<'BestOffers'>) => {
  const {title, banners} = block.data;
  const openBanner = useOpenMainBanner();
  const hasRowHeadings = useHasRowHeadings();
  return (
    <>
      <Heading title={title} isRow={hasRowHeadings} />
      <BannerStrip
        testID="bestOffers"
        banners={banners}
        isVisible={isVisible}
        onSeeBanner={onSeeBanner}
        renderBanner={(banner, index) => (
          <BannerPicture
            banner={banner}
            number={index + 1}
            style={[styles.picture, styles.bestOffer]}
            aspectRatio={0.78}
            resizeMode="stretch"
            onPress={openBanner}
          />
        )}
      />
    </>
  );
};

export const BigHighBanner = ({block}: HomeBlockProps<'BigHighBanner'>) => {
  const {title, banner, moreUrl} = block.data;
  const openBanner = useOpenMainBanner();
  const hasRowHeadings = useHasRowHeadings();
  return (
    <>
      <Heading title={title} isRow={hasRowHeadings} />
      <BannerPicture
        banner={banner}
        style={styles.single}
        categoryId={Constants.banners.pageId.catalog}
        autoHeight
        onPress={openBanner}
        testID={banner.image_src}
      />
      <SeeAll url={moreUrl} />
    </>
  );
};

const styles = StyleSheet.create({
  picture: {borderRadius: 12},
  single: {borderRadius: 12, marginHorizontal: LAYOUT_INDENT},
  offers: {flexDirection: isTablet ? 'row' : 'column', gap: 16, marginHorizontal: LAYOUT_INDENT},
  half: {flex: 1},
  bestOffer: {width: isTablet ? 267 : 215},
});
