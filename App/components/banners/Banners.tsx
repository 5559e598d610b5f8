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
  /**
   * Replaces `categoryId` in the analytics of the items that are marked in the pictures. Can also
   * be the id of a brand.
   */
  pageId?: number;
  /** Default for banners without their own `placeId`. */
  placeId?: number;
  /** Milliseconds that an image stays. A video stays until its end if its length is known. */
  delay?: number;
  /** Shows the edge of the next banner, and rewinds after the last one. */
  withoutLoop?: boolean;
  /** Adds the page's margins at both sides. */
  withMargin?: boolean;
  /**
   * Only with `withoutLoop`: width that the current banner and its gap leave free. The edges of the
   * neighbouring banners are visible there.
   */
  offset?: number;
  height?: number;
  containerStyle?: StyleProp<ViewStyle>;
  carouselStyle?: StyleProp<ViewStyle>;
  bannerStyles?: BannerPictureProps['style'];
  videoBannerStyles?: StyleProp<ViewStyle>;
  /** False if the banners are scrolled out of view. */
  isVisible?: boolean;
  /** Keeps rotating after the user returns from another screen. */
  autoplayInFocus?: boolean;
  /** Covers the banners with a placeholder while another screen is focused. */
  showLoader?: boolean;
  /** Hides the banners. With `showLoader`, the placeholder stays. */
  hideBlock?: boolean;
  /** Doesn't report the first view of the first banner. */
  withoutAnalytics?: boolean;
  /** `position` starts at 1. */
  onBannerPress?: (banner: BannerRecord, position: number) => void;
};

/** Gap between banners that are visible side by side. */
const GAP = 8;
/** Milliseconds that a video may take to load. */
const VIDEO_TIMEOUT = 10_000;

const getHeight = (screenWidth: number) => {
  if (deviceConfig.isTablet) {
    return 324;
  }
  return screenWidth >= Constants.iphone6Width ? 209 : 180;
};

/**
 * Whether the banners stand still because the user has returned from another screen. They rotate
 * again after they or the whole app have been out of view. `autoplayInFocus` turns this pause off.
 */
const useIsPaused = (isFocused: boolean, isInView: boolean, autoplayInFocus: boolean) => {
  const [isPaused, setIsPaused] = useState(false);
  const [wasFocused, setWasFocused] = useState(isFocused);
  if (wasFocused !== isFocused) {
    setWasFocused(isFocused);
    const hasOpenedOtherScreen = !isFocused;
    if (hasOpenedOtherScreen && !autoplayInFocus) {
      setIsPaused(true);
    }
  }
  // The banners or the whole app are out of view. Let the banners play again when they return.
  if (isPaused && isFocused && !isInView) {
    setIsPaused(false);
  }
  return isPaused;
};

/** `isActive` says whether the banners may rotate and play videos. */
const useIsActive = (isVisible: boolean, autoplayInFocus: boolean) => {
  const isFocused = useIsScreenFocused();
  const isForeground = useIsForeground();
  const isInView = isVisible && isForeground;
  const isPaused = useIsPaused(isFocused, isInView, autoplayInFocus);
  return {isFocused, isActive: isInView && isFocused && !isPaused};
};

/**
 * `getDelay` returns how many milliseconds a banner stays: the length of its video, `VIDEO_TIMEOUT`
 * until the video has loaded, or `pictureDelay`.
 */
const useDelays = (pictureDelay: number) => {
  // Videos don't load on a slow connection.
  const hasVideos = useAppSelector(connectionTypeSelector) !== '2g';
  const [durations, setDurations] = useState<Record<string, number | 'failed'>>({});
  const saveDuration = (uri: string, duration: number | 'failed') =>
    setDurations(previous => ({...previous, [uri]: duration}));

  const getDelay = (banner?: BannerRecord) => {
    const video = hasVideos && banner && getBannerVideo(banner);
    if (!video) {
      return pictureDelay;
    }
    const duration = durations[video];
    if (duration === undefined) {
      return VIDEO_TIMEOUT;
    }
    // The image replaces a failed video.
    if (duration === 'failed') {
      return pictureDelay;
    }
    // A player may report 0 if it doesn't know the duration.
    return duration || pictureDelay;
  };
  return {getDelay, saveDuration, saveFailure: (uri: string) => saveDuration(uri, 'failed')};
};

type ViewReportOptions = Pick<
  BannersProps,
  'categoryId' | 'pageType' | 'placeId' | 'withoutAnalytics'
> & {banners: BannerRecord[]; isActive: boolean};

/**
 * Returns a function that reports the view of a banner. The first banner is reported automatically
 * once it is visible, which may be long after it has rendered.
 */
const useViewReport = ({banners, isActive, ...options}: ViewReportOptions) => {
  const {route} = usePressOrigin();
  const report = (index: number) => {
    const banner = banners[index];
    if (banner && isActive) {
      IvuAnalytics.bannerView(
        withPlaceId(banner, options.placeId),
        index,
        banner.pageId ?? options.categoryId,
        {'page-type': options.pageType},
        route,
      );
    }
  };
  // With `withoutAnalytics`, treat the first banner as already reported.
  const hasReportedFirst = useRef(!!options.withoutAnalytics);
  const reportFirst = useEffectEvent(() => {
    if (isActive && !hasReportedFirst.current) {
      hasReportedFirst.current = true;
      report(0);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the first banner may have become visible
  useEffect(() => reportFirst(), [isActive]);
  return report;
};

/** Placeholder that fades in over the banners, and fades out when they are visible again. */
const Cover = ({height, isShown}: {height: number; isShown: boolean}) => {
  const theme = useTheme();
  return (
    <CssView
      style={[
        styles.cover,
        {height, backgroundColor: theme.backgroundSecondary},
        isShown
          ? {opacity: 1, transitionDuration: `${TimeDelay.delay200}ms`}
          : {opacity: 0, transitionDuration: `${TimeDelay.delay500}ms`},
      ]}
    />
  );
};

const getPagerStyle = (
  {withoutLoop, withMargin, offset}: BannersProps,
  windowWidth: number,
): ViewStyle => {
  const margins = withMargin ? 2 * LAYOUT_INDENT : 0;
  if (!withoutLoop) {
    return {width: windowWidth - margins, alignSelf: 'center'};
  }
  // Make room for the edges of the neighbouring banners. Each page contains a banner and the gap
  // after it, so add half a gap on the left to centre the banner itself.
  const sides = offset ?? margins;
  return {width: windowWidth - sides, marginLeft: (sides + GAP) / 2, overflow: 'visible'};
};

/**
 * Carousel that rotates while it is active. Videos load only in the current banner and the ones
 * next to it.
 */
const BannerCarousel = (props: BannersProps & {banners: BannerRecord[]}) => {
  const {banners, isVisible = true} = props;
  const isLooped = !props.withoutLoop;
  const {width} = useWindowDimensions();
  const [selectedPage, setPage] = useState(0);
  // Limit the index, because a reloaded list may have fewer banners.
  const page = Math.min(selectedPage, banners.length - 1);
  const {isActive, isFocused} = useIsActive(isVisible, !!props.autoplayInFocus);
  // Pause while a sheet is open, because the sheet may describe the current banner.
  const isSheetOpen = useAppSelector(isOpenSwipeModal);
  const {getDelay, saveDuration, saveFailure} = useDelays(props.delay ?? TimeDelay.delay4000);
  const reportView = useViewReport({...props, isActive});

  const handleChange = (next: number, previous: number) => {
    if (next !== previous) {
      setPage(next);
      reportView(next);
    }
  };

  const nextPage = (page + 1) % banners.length;
  const nearPages = [page - 1, page, nextPage];
  const height = props.height ?? getHeight(width);
  return (
    <View style={[styles.box, props.containerStyle]} testID="carousel">
      {!props.hideBlock && (
        <Carousel
          style={[{height}, getPagerStyle(props, width), props.carouselStyle]}
          currentPage={page}
          autoplay={isActive && !isSheetOpen && !deviceConfig.isDetox}
          delay={getDelay(banners[page])}
          isLooped={isLooped}
          isRewound={!isLooped}
          bullets={isLooped}
          onAnimateNextPage={handleChange}
        >
          {banners.map((banner, index) => (
            <View key={banner.id ?? index} style={[styles.page, !isLooped && styles.gap]}>
              <VideoBanner
                banner={banner}
                number={index + 1}
                categoryId={props.pageId ?? props.categoryId}
                placeId={props.placeId}
                canLoadVideo={isActive && nearPages.includes(index)}
                isPlaying={index === page}
                style={[styles.banner, props.bannerStyles]}
                videoStyle={props.videoBannerStyles}
                advertisingStyle={props.advertisingStyle}
                resizeMode={props.resizeMode}
                onPress={props.onBannerPress}
                onReady={saveDuration}
                onFail={saveFailure}
              />
            </View>
          ))}
        </Carousel>
      )}
      {props.showLoader && <Cover height={height} isShown={!isFocused || !!props.hideBlock} />}
    </View>
  );
};

/** Banners that the user can swipe and that rotate automatically. */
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
