import type {BannerRecord} from 'App/api/records/banner';
import {BannerPicture} from 'App/components/banners/BannerPicture';
import {Banners} from 'App/components/banners/Banners';
import {getBannerVideo} from 'App/components/banners/bannerFields';
import {SliderBanners, type SliderType} from 'App/components/banners/SliderBanners';
import {useOpenBanner} from 'App/components/banners/useOpenBanner';
import {VideoBanner} from 'App/components/banners/VideoBanner';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {toList} from 'App/helpers/server/coerce';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import type {
  BannersData,
  CatalogBlockData,
  CatalogBlockProps,
  SliderData,
  TopBannersData,
} from './catalogBlocks';

type PageParams = {categoryId?: number; trademarkId?: number; pageType?: string};

/** Params of the current page. `pageId` is the id of its brand, or else of its category. */
export const usePageParams = () => {
  const {route} = usePressOrigin();
  const params: PageParams = route?.params ?? {};
  return {...params, pageId: params.trademarkId ?? params.categoryId};
};

/** Aspect ratios of a carousel (first) and of a single banner (second). */
const RATIOS = {
  TopBanners: [1.65, 1.65],
  TopBannersWithSmall: [1.65, 1.65],
  WideBanners: [6, 6.1875],
  BigWideBanners: [3.4, 3.4],
} as const;

type CarouselType = keyof typeof RATIOS;

export const getBanners = ({banners, bigBanners}: BannersData) => toList(banners ?? bigBanners);

type BannerCarouselProps = {
  type: CarouselType;
  banners: readonly BannerRecord[];
  isVisible: boolean;
};

const BannerCarousel = ({type, banners, isVisible}: BannerCarouselProps) => {
  const {width, height} = useWindowDimensions();
  const {categoryId, pageId: brandOrCategoryId, pageType} = usePageParams();
  const openBanner = useOpenBanner(categoryId);
  const [ratio, singleRatio] = RATIOS[type];
  const [first] = banners;
  if (!first) {
    return null;
  }
  if (banners.length === 1) {
    return (
      <VideoBanner
        banner={first}
        categoryId={brandOrCategoryId}
        style={styles.single}
        aspectRatio={singleRatio}
        isPlaying={isVisible}
        canLoadVideo={isVisible}
        // Analytics expects 1 for a video and 0 for an image.
        onPress={banner => openBanner(banner, getBannerVideo(banner) ? 1 : 0)}
      />
    );
  }
  return (
    <Banners
      banners={[...banners]}
      pageType={pageType}
      categoryId={categoryId}
      pageId={brandOrCategoryId}
      isVisible={isVisible}
      delay={TimeDelay.delay3000}
      // Limit the height, so that the start of the next block stays visible in landscape mode.
      height={Math.min((width - 2 * LAYOUT_INDENT) / ratio, height * 0.7)}
      resizeMode="cover"
      withMargin
      autoplayInFocus
      onBannerPress={openBanner}
    />
  );
};

export const CarouselBlock = ({block, isVisible}: CatalogBlockProps<CarouselType>) => (
  <BannerCarousel
    type={block.type as CarouselType}
    banners={getBanners(block.data)}
    isVisible={isVisible}
  />
);

/**
 * On tablets, two small banners are below the carousel. On phones, or if there is only one small
 * banner, they are part of the carousel.
 */
export const arrangeBanners = ({smallBanners, ...data}: TopBannersData) => {
  const small = toList(smallBanners).slice(0, 2);
  return deviceConfig.isTablet && small.length === 2
    ? {banners: getBanners(data), below: small}
    : {banners: [...toList(data.bigBanners), ...small], below: []};
};

export const TopBannersWithSmall = (props: CatalogBlockProps<'TopBannersWithSmall'>) => {
  const {block, isVisible} = props;
  const {categoryId, pageId: brandOrCategoryId} = usePageParams();
  const openBanner = useOpenBanner(categoryId);
  const {banners, below} = arrangeBanners(block.data);
  return (
    <>
      <BannerCarousel type="TopBannersWithSmall" banners={banners} isVisible={isVisible} />
      {below.length > 0 && (
        <View style={styles.row}>
          {below.map((banner, index) => (
            <BannerPicture
              key={banner.id ?? index}
              banner={banner}
              number={index + 1}
              categoryId={brandOrCategoryId}
              style={styles.small}
              aspectRatio={1.6}
              onPress={pressed => openBanner(pressed, 0)}
            />
          ))}
        </View>
      )}
    </>
  );
};

export const StretchedBanner = ({block}: CatalogBlockProps<'StretchedBanner'>) => {
  const {categoryId, pageId: brandOrCategoryId} = usePageParams();
  const openBanner = useOpenBanner(categoryId);
  return (
    <BannerPicture
      banner={block.data.banner}
      categoryId={brandOrCategoryId}
      style={[styles.single, styles.stretched]}
      resizeMode="stretch"
      onPress={banner => openBanner(banner, 0)}
    />
  );
};

/** Fields that may contain the banners of a strip. The first one that isn't empty is used. */
const SLIDER_LISTS = ['banners', 'videos', 'news', 'items'] as const;

/** Strips that don't report to analytics which banners the user has seen. */
const UNREPORTED: readonly string[] = ['News', 'InspirationWidget', 'VerticalCarousel'];

export const SliderBlock = (props: CatalogBlockProps<SliderType & keyof CatalogBlockData>) => {
  const {block, isVisible, onSeeBanner} = props;
  const {pageId: brandOrCategoryId} = usePageParams();
  const data: SliderData = block.data;
  const banners = SLIDER_LISTS.map(name => data[name]).find(list => toList(list).length > 0);
  return (
    <SliderBanners
      type={block.type as SliderType}
      data={banners}
      title={data.title}
      moreUrl={data.moreUrl}
      categoryId={brandOrCategoryId}
      isVisible={isVisible}
      onSeeBanner={UNREPORTED.includes(block.type) ? undefined : onSeeBanner}
    />
  );
};

const styles = StyleSheet.create({
  single: {marginHorizontal: LAYOUT_INDENT},
  stretched: {height: 70},
  row: {flexDirection: 'row', gap: 16, marginTop: 16, marginHorizontal: LAYOUT_INDENT},
  small: {flex: 1, borderRadius: 8},
});
