import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord, HomeBlock} from 'App/api/records/banner';
import {BannerPicture} from 'App/components/banners/BannerPicture';
import {Banners} from 'App/components/banners/Banners';
import {VideoBanner} from 'App/components/banners/VideoBanner';
import {FastOfferCarousel} from 'App/components/home/FastOfferCarousel';
import {Heading, SeeAll} from 'App/components/home/Heading';
import {ItemsTile} from 'App/components/home/ItemsTile';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {memo, useCallback} from 'react';
import {StyleSheet, View} from 'react-native';
import {asKnownBlock, getAlgo} from './homeBlocks';

type HomeBlockViewProps = {
  block: HomeBlock;
  route: ActiveRoute;
  /** Where the statuses and delivery dates of its goods are kept. */
  listId: string;
  /** In sight: banners move and videos play. */
  isVisible: boolean;
};

const {isTablet} = deviceConfig;
const HOME_PAGE = Constants.banners.pageId.catalog;

/** Draws one block of the home page by its type. A type that the app doesn't know draws nothing. */
export const HomeBlockView = memo(({block, route, listId, isVisible}: HomeBlockViewProps) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const {width} = useOrientation().screen;
  const {viewAllBlocks = false, isStretchedMainScreenPhoto = false} =
    useAppSelector(({stuff}) => stuff.appManifest) ?? {};

  const openUrl = useCallback((link: string) => dispatch(stuffActions.openUrl(link)), [dispatch]);
  const openBanner = useCallback(
    (banner: BannerRecord, number: number) => {
      if (banner.url) {
        dispatch(stuffActions.openUrl(banner.url, {isOpenedFromMain: true}));
      }
      IvuAnalytics.bannerClick(banner, number || 1, HOME_PAGE, undefined, route);
    },
    [dispatch, route],
  );

  const known = asKnownBlock(block);
  switch (known?.type) {
    case 'MainCarousel': {
      const {banners = []} = known.data;
      const height = (width - 2 * LAYOUT_INDENT) / 1.75;
      const [first] = banners;
      return banners.length > 1 ? (
        <Banners
          banners={banners}
          route={route}
          pageType="main"
          isVisible={isVisible}
          autoplayInFocus
          withoutLoop
          delay={TimeDelay.delay3000}
          height={height}
          offset={24}
          bannerStyles={styles.picture}
          isDarkMode={isDarkMode}
          onBannerPress={openBanner}
        />
      ) : (
        first && (
          <BannerPicture
            banner={first}
            number={0}
            style={[styles.single, {aspectRatio: 1.65}]}
            onPress={openBanner}
          />
        )
      );
    }
    case 'LinkIcons':
    case 'SocialMedia':
    case 'Categories': {
      const isSocial = known.type === 'SocialMedia';
      const {items = [], title = isSocial ? 'Мы в соцсетях' : ''} = known.data;
      return (
        <FastOfferCarousel
          items={items}
          title={title}
          type={known.type}
          route={route}
          isDarkMode={isDarkMode}
          openUrl={openUrl}
          hideBackground={isSocial}
          imageStyle={known.type === 'Categories' ? undefined : styles.icon}
          offerStyle={known.type === 'Categories' && styles.category}
        />
      );
    }
    case 'SingleBanner':
      return (
        !!known.data.banner && (
          <BannerPicture
            banner={known.data.banner}
            number={0}
            style={[styles.single, {aspectRatio: 3}]}
            onPress={openBanner}
          />
        )
      );
    case 'VideoBanner':
      return (
        <VideoBanner
          banner={known.data}
          style={[styles.single, {aspectRatio: 2.4}]}
          isPlaying={isVisible}
          isNear={isVisible}
          onPress={openBanner}
        />
      );
    case 'HorizontalOffers':
      return (
        <>
          <View style={styles.offers}>
            {(known.data.banners ?? []).slice(0, 2).map((banner, index) => (
              <BannerPicture
                key={banner.id}
                banner={banner}
                number={index + 1}
                style={[styles.picture, isTablet && styles.half, {aspectRatio: 3}]}
                onPress={openBanner}
              />
            ))}
          </View>
          <SeeAll url={known.data.moreUrl} />
        </>
      );
    case 'ProductCarousel': {
      const {items, title, moreUrl} = known.data;
      return items ? (
        <>
          <Heading title={title} moreUrl={moreUrl} isRow={viewAllBlocks} />
          <RelatedItemsBlock
            items={items}
            route={route}
            listId={listId}
            algo={getAlgo(block)}
            isDarkMode={isDarkMode}
            isStretched={isStretchedMainScreenPhoto}
            isGetItemStatusInMount
            isCard
            withBadges
            useRatingBlock
          />
          {!viewAllBlocks && <SeeAll url={moreUrl} />}
        </>
      ) : null;
    }
    case 'RowProducts':
      return (
        <ItemsTile
          item={known.data}
          tilesId={block.id}
          algo={getAlgo(block)}
          listId={listId}
          route={route}
          openUrl={openUrl}
          isDarkMode={isDarkMode}
          isStretched={isStretchedMainScreenPhoto}
          isMainScreen
        />
      );
    case 'BestOffers':
      return (
        <>
          <Heading title={known.data.title} isRow={viewAllBlocks} />
          <ListCarousel
            testID="bestOffers"
            data={known.data.banners}
            contentContainerStyle={styles.strip}
            renderItem={(banner, index) => (
              <BannerPicture
                banner={banner}
                number={index + 1}
                style={[styles.picture, styles.bestOffer]}
                onPress={openBanner}
              />
            )}
          />
        </>
      );
    case 'BigHighBanner': {
      const {title, banner, moreUrl} = known.data;
      return banner ? (
        <>
          <Heading title={title} isRow={viewAllBlocks} />
          <BannerPicture banner={banner} style={styles.single} autoHeight onPress={openBanner} />
          <SeeAll url={moreUrl} />
        </>
      ) : null;
    }
    default:
      return null;
  }
});

const styles = StyleSheet.create({
  picture: {borderRadius: 12},
  single: {borderRadius: 12, marginHorizontal: LAYOUT_INDENT},
  icon: {width: 60, height: 60},
  category: {width: 70},
  offers: {flexDirection: isTablet ? 'row' : 'column', gap: 16, marginHorizontal: LAYOUT_INDENT},
  half: {flex: 1},
  strip: {gap: 16, paddingHorizontal: LAYOUT_INDENT},
  bestOffer: {width: isTablet ? 267 : 215, aspectRatio: 0.78},
});
