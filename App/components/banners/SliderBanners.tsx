import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {Heading, SeeAll} from 'App/components/home/Heading';
import {HandWithFinger} from 'App/components/icons/shop';
import {Eye} from 'App/components/icons/signs';
import {FText} from 'App/components/ui/text/FText';
import {PressableText} from 'App/components/ui/text/PressableText';
import {deviceConfig} from 'App/config/deviceConfig';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import type {BannerPictureProps} from './BannerPicture';
import {BannerStrip} from './BannerStrip';
import {FrameView} from './FrameView';
import {useOpenBanner} from './useOpenBanner';
import {VideoBanner} from './VideoBanner';
import type {HostedVideo} from './videoPlayers';

export type SliderItem = BannerRecord &
  HostedVideo & {
    statistics?: {views?: number | string; rating?: number | string};
  };

type Look = Pick<BannerPictureProps, 'resizeMode'> & {
  width: number;
  height: number;
  radius?: number;
  /** Size of a square background. The picture is centred on it, and the title is hidden. */
  frame?: number;
};

const {isTablet} = deviceConfig;
const SQUARE = isTablet ? 196 : 160;

/** Banner sizes for each type of strip. */
const LOOKS = {
  SliderSmallBanners: {width: 280, height: 176},
  SliderSmallSquareBanners: {width: 160, height: 160},
  SliderBigSquareBanners: {width: SQUARE, height: SQUARE, frame: SQUARE},
  SliderMediumBanners: {width: 280, height: 214},
  SliderVideo: isTablet ? {width: 488, height: 273} : {width: 280, height: 158},
  SliderBigBanners: isTablet ? {width: 488, height: 263} : {width: 280, height: 151},
  News: {width: SQUARE, height: SQUARE, resizeMode: 'cover'},
  InspirationWidget: {width: 196, height: 196, resizeMode: 'cover', radius: 8},
  Trademarks: {width: 100, height: 100, frame: SQUARE, resizeMode: 'contain'},
  VerticalCarousel: isTablet ? {width: 248, height: 331} : {width: 215, height: 287},
} satisfies Record<string, Look>;

export type SliderType = keyof typeof LOOKS;

type SliderBannersProps = {
  type: SliderType;
  data?: readonly SliderItem[];
  title?: string;
  moreUrl?: string;
  /** Id of the page's category or brand, for analytics. */
  categoryId?: number;
  /** Whether the strip is visible. Banner videos play only then. */
  isVisible?: boolean;
  onSeeBanner?: (banner: BannerRecord, index: number) => void;
};

const Statistics = ({views, rating}: NonNullable<SliderItem['statistics']>) => {
  const styles = useStyles();
  return (
    <View style={styles.statistics}>
      <Eye color={styles.count.color} />
      <FText style={styles.count}>{views}</FText>
      <HandWithFinger color={styles.count.color} />
      <FText style={styles.count}>{rating}</FText>
    </View>
  );
};

const VideoItemsLink = ({url}: {url: string}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const {route} = usePressOrigin();
  const open = () => {
    const {pageType = ''}: {pageType?: string} = route?.params ?? {};
    dispatch(stuffActions.openUrl(url));
    IvuAnalytics.productsFromTheVideo(url, pageType);
  };
  return (
    <PressableText style={styles.link} onPress={open} accessibilityRole="link">
      К товарам из видео
    </PressableText>
  );
};

type SliderBannerProps = Pick<SliderBannersProps, 'categoryId' | 'type'> & {
  banner: SliderItem;
  index: number;
  /** Plays the banner's video. */
  isVisible: boolean;
};

const SliderBanner = ({type, banner, index, categoryId, isVisible}: SliderBannerProps) => {
  const styles = useStyles();
  const openBanner = useOpenBanner(categoryId);
  const {width, height, radius, frame, resizeMode = 'stretch'}: Look = LOOKS[type];
  const isVideo = type === 'SliderVideo';
  return (
    <View style={frame ? [styles.frame, {width: frame, height: frame}] : {width}}>
      {isVideo ? (
        <FrameView item={banner} number={index + 1} style={{width, height}} />
      ) : (
        <VideoBanner
          banner={banner}
          number={index + 1}
          categoryId={categoryId}
          style={{width, height, borderRadius: radius}}
          resizeMode={resizeMode}
          isPlaying={isVisible}
          canLoadVideo={isVisible}
          // Analytics expects positions from 0 here.
          onPress={pressed => openBanner(pressed, index)}
        />
      )}
      {!frame && !!banner.title && (
        <FText style={styles.title} numberOfLines={2}>
          {banner.title}
        </FText>
      )}
      {isVideo && !!banner.url && <VideoItemsLink url={banner.url} />}
      {banner.statistics && <Statistics {...banner.statistics} />}
    </View>
  );
};

export const SliderBanners = ({type, data, title, moreUrl, ...props}: SliderBannersProps) => {
  const {categoryId, isVisible = true} = props;
  const {route} = usePressOrigin();
  if (!data?.length) {
    return null;
  }
  return (
    <View testID={`block-${type}`}>
      <Heading title={title} />
      <BannerStrip
        testID={`carousel-${type}`}
        banners={data}
        isVisible={isVisible}
        onSeeBanner={props.onSeeBanner}
        renderBanner={(banner, index, isBannerVisible) => (
          <SliderBanner
            type={type}
            banner={banner}
            index={index}
            categoryId={categoryId}
            isVisible={isBannerVisible}
          />
        )}
      />
      <SeeAll
        url={moreUrl}
        onOpen={link => IvuAnalytics.blockViewAll(categoryId ?? 0, link, route)}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  title: {...Fonts.type.base14, marginTop: 8, textAlign: 'center', color: theme.text},
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: theme.isDarkMode ? Colors.white : Colors.grey4,
  },
  link: {...Fonts.type.bold14, marginTop: 8, textAlign: 'center', color: theme.accent},
  statistics: {flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 4},
  count: {...Fonts.type.base12, marginRight: 8, color: theme.textMuted},
}));
