import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {Carousel} from 'App/components/ui/carousel/Carousel';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsForeground} from 'App/helpers/hooks/useIsForeground';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {CssView} from 'App/platform/CssView';
import {connectionTypeSelector, isOpenSwipeModal} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native';
import type {BannerPictureProps} from './BannerPicture';
import {getBannerVideo, withPlaceId} from './bannerFields';
import {VideoBanner} from './VideoBanner';

type BannersProps = Pick<BannerPictureProps, 'advertisingStyle' | 'resizeMode'> & {
  banners?: BannerRecord[];
  pageType?: string;
  categoryId?: number;
  /** Goods on the pictures are reported under it, where the page isn't a category's. */
  pageId?: number;
  /** The place of banners that don't name theirs. */
  placeId?: number;
  /** How long a picture rests; a video is played to its end. */
  delay?: number;
  /** The next banner looks in from the side, and after the last one the first comes back. */
  withoutLoop?: boolean;
  /** Keeps the page's margins. */
  withMargin?: boolean;
  /** How much narrower than the screen each page is. */
  offset?: number;
  height?: number;
  containerStyle?: StyleProp<ViewStyle>;
  carouselStyle?: StyleProp<ViewStyle>;
  bannerStyles?: BannerPictureProps['style'];
  videoBannerStyles?: StyleProp<ViewStyle>;
  /** Off: scrolled out of sight. */
  isVisible?: boolean;
  /** Goes on by itself when the buyer comes back from another screen. */
  autoplayInFocus?: boolean;
  /** Lies over the banners while another screen is in sight. */
  showLoader?: boolean;
  /** Draws the place alone. */
  hideBlock?: boolean;
  /** Doesn't report the first banner. */
  withoutAnalytics?: boolean;
  /** The position counts from 1. */
  onBannerPress?: (banner: BannerRecord, position: number) => void;
};

/** Between banners that stand side by side. */
const GAP = 8;
/** Nobody waits longer for a video to load. */
const PATIENCE = 10_000;

const getHeight = (screenWidth: number) => {
  if (deviceConfig.isTablet) {
    return 324;
  }
  return screenWidth >= Constants.iphone6Width ? 209 : 180;
};

/**
 * Whether somebody may be looking: what is out of sight neither moves nor plays. Unless it goes on by
 * itself, what the buyer has left for another screen rests until they have left the app too, or scrolled away.
 */
const useIsActive = (isVisible: boolean, goesOn: boolean) => {
  const isFocused = useIsScreenFocused();
  const isForeground = useIsForeground();
  const [wasInSight, setWasInSight] = useState(isFocused);
  const [isResting, setIsResting] = useState(false);
  if (wasInSight !== isFocused) {
    setWasInSight(isFocused);
    if (!isFocused && !goesOn) {
      setIsResting(true);
    }
  }
  if (isResting && isFocused && !(isForeground && isVisible)) {
    setIsResting(false);
  }
  return {isInSight: isFocused, isActive: isVisible && isFocused && isForeground && !isResting};
};

/** How long each page rests. A video that can't be played counts as the picture that is shown instead. */
const useDelays = (pictureDelay: number) => {
  const isSlow = useAppSelector(connectionTypeSelector) === '2g';
  const [lengths, setLengths] = useState<Record<string, number>>({});
  const setLength = (uri: string, length = 0) => setLengths(known => ({...known, [uri]: length}));
  const getDelay = (banner?: BannerRecord) => {
    const video = !isSlow && banner && getBannerVideo(banner);
    return video ? (lengths[video] ?? PATIENCE) || pictureDelay : pictureDelay;
  };
  return {getDelay, setLength};
};

const BannerCarousel = (props: BannersProps & {banners: BannerRecord[]}) => {
  const {banners, withoutLoop, withMargin, placeId, isVisible = true} = props;
  const {width} = useWindowDimensions();
  const theme = useTheme();
  const [shownPage, setPage] = useState(0);
  // There may be fewer banners now.
  const page = Math.min(shownPage, banners.length - 1);
  const {route} = usePressOrigin();
  const {isActive, isInSight} = useIsActive(isVisible, !!props.autoplayInFocus);
  // It may tell of something on the banner.
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  const {getDelay, setLength} = useDelays(props.delay ?? TimeDelay.delay4000);

  const report = (index: number) => {
    const banner = banners[index];
    if (banner && isActive) {
      IvuAnalytics.bannerView(
        withPlaceId(banner, placeId),
        index,
        banner.pageId ?? props.categoryId,
        {'page-type': props.pageType},
        route,
      );
    }
  };
  // The first banner needn't be in sight yet when it is drawn.
  const hasReportedFirst = useRef(!!props.withoutAnalytics);
  const reportFirst = useEffectEvent(() => {
    if (isActive && !hasReportedFirst.current) {
      hasReportedFirst.current = true;
      report(0);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: looked at again whenever it may have come into sight
  useEffect(() => reportFirst(), [isActive]);

  const handleChange = (next: number, previous: number) => {
    if (next !== previous) {
      setPage(next);
      report(next);
    }
  };

  const margin = withMargin ? LAYOUT_INDENT : 0;
  const offset = props.offset ?? 2 * margin;
  const height = props.height ?? getHeight(width);
  const pagerStyle = withoutLoop
    ? {height, width: width - offset, marginLeft: (offset + GAP) / 2, overflow: 'visible'}
    : {height, width: width - 2 * margin, alignSelf: 'center'};
  return (
    <View style={[styles.box, props.containerStyle]} testID="carousel">
      {!props.hideBlock && (
        <Carousel
          style={[pagerStyle as ViewStyle, props.carouselStyle]}
          currentPage={page}
          autoplay={isActive && !isSheetOpen && !deviceConfig.isDetox}
          delay={getDelay(banners[page])}
          isLooped={!withoutLoop}
          isRewound={withoutLoop}
          bullets={!withoutLoop}
          onAnimateNextPage={handleChange}
        >
          {banners.map((banner, index) => (
            <View key={banner.id ?? index} style={[styles.page, withoutLoop && styles.gap]}>
              <VideoBanner
                banner={banner}
                number={index + 1}
                categoryId={props.pageId ?? props.categoryId}
                placeId={placeId}
                isNear={
                  isActive && (Math.abs(index - page) < 2 || index === (page + 1) % banners.length)
                }
                isPlaying={index === page}
                style={[styles.banner, props.bannerStyles]}
                videoStyle={props.videoBannerStyles}
                advertisingStyle={props.advertisingStyle}
                resizeMode={props.resizeMode}
                onPress={props.onBannerPress}
                onReady={setLength}
                onFail={setLength}
              />
            </View>
          ))}
        </Carousel>
      )}
      {props.showLoader && (
        <CssView
          style={[
            styles.cover,
            {height, backgroundColor: theme.backgroundSecondary},
            isInSight && !props.hideBlock
              ? {opacity: 0, transitionDuration: `${TimeDelay.delay500}ms`}
              : {opacity: 1, transitionDuration: `${TimeDelay.delay200}ms`},
          ]}
        />
      )}
    </View>
  );
};

/** Banners to turn over, which also turn by themselves. */
export const Banners = ({banners, ...props}: BannersProps) =>
  banners?.length ? <BannerCarousel {...props} banners={banners} /> : null;

const styles = StyleSheet.create({
  box: {overflow: 'hidden'},
  page: {flex: 1},
  gap: {paddingRight: GAP},
  banner: {flex: 1},
  cover: {
    position: 'absolute',
    width: '100%',
    pointerEvents: 'none',
    transitionProperty: 'opacity',
  },
});
