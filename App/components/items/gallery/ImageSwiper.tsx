import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import type {ItemPhoto} from 'App/api/records/item';
import {Carousel, type CarouselHandle} from 'App/components/ui/carousel/Carousel';
import {Constants} from 'App/config/Constants';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getStretchedStyle} from 'App/helpers/item/items';
import {getPhotoUrl, toLargeRendition} from 'App/helpers/item/photos';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {getInstance} from 'App/navigation/navigationHandle';
import {
  type ComponentProps,
  type ReactNode,
  type Ref,
  type RefObject,
  Suspense,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {ImagePreview} from './ImagePreview';
import {Preview3d} from './Preview3d';
import {VideoCover, type VideoCoverHandle} from './VideoCover';
import {VideoPreview} from './VideoPreview';

const ImageViewer = lazyComponent(
  async () => (await import('App/components/ui/images/ImageViewer')).ImageViewer,
);

export type ImageSwiperHandle = {
  /** Shows the page of the cover video, unless the user has swiped to another photo. */
  handleStartVideo: () => void;
  handleStopVideo: () => void;
};

type ImageSwiperProps = Pick<
  ComponentProps<typeof ImagePreview>,
  'imageStyle' | 'imageContainerStyle' | 'isRounded' | 'withCacheParams' | 'withoutStub'
> &
  Pick<ComponentProps<typeof Carousel>, 'autoplay' | 'isLooped' | 'isCovered' | 'renderButton'> & {
    ref?: Ref<ImageSwiperHandle>;
    photos?: ItemPhoto[];
    /** The only photo of an item without `photos`. */
    img?: string;
    video?: string;
    shouldShowVideo?: boolean;
    /** Photos for the 360° view. */
    photos3d?: string[];
    /** Short video before the first photo. The list decides when it plays. */
    videoCoverUrl?: string;
    onVideoRef?: Ref<VideoCoverHandle>;
    onPlayVideo?: (itemId?: number) => void;
    onStopVideo?: (itemId?: number) => void;

    itemId?: number;
    /** Viewed photos are reported only if it is set. */
    itemSid?: number;
    /** Type of the surrounding list for analytics: "cards", "row", "mainScreen". */
    listType?: string;
    /** Loads photos in their largest size. */
    bigPhoto?: boolean;
    /** Index of the photo to show first. */
    initialPhoto?: number;
    /** Shows photos in portrait format. */
    isStretched?: boolean;
    /** Renders the neighbouring photos only when the user starts to swipe. */
    withLoading?: boolean;
    shouldHideBullets?: boolean;
    /**
     * Reserves the space of the page dots if they are hidden, or if only neighbouring cards have
     * them.
     */
    withBulletsStub?: boolean;
    /** Doesn't open photos full screen on a press. */
    withoutPreview?: boolean;
    onImagePress?: () => void;
    onPreviewStart?: () => void;
    onPreviewEnd?: () => void;
    onPageChanged?: (page: number) => void;
    imageCarouselStyle?: StyleProp<ViewStyle>;
    testID?: string;
  };

type Page = {type: '3d' | 'videoCover' | 'video' | 'photo'; address: string};

const getPhotoAddresses = ({photos, img = ''}: ImageSwiperProps) =>
  photos?.length ? photos.map(getPhotoUrl) : [img];

/** Returns the pages in their order: 360° view, cover video, video, photos. */
const getPages = (props: ImageSwiperProps, photos: string[]): Page[] => {
  const {photos3d, videoCoverUrl, video, shouldShowVideo} = props;
  return [
    ...((photos3d?.length ?? 0) > 1 ? [{type: '3d' as const, address: ''}] : []),
    ...(videoCoverUrl ? [{type: 'videoCover' as const, address: videoCoverUrl}] : []),
    ...(video && shouldShowVideo ? [{type: 'video' as const, address: video}] : []),
    ...photos.map(address => ({type: 'photo' as const, address})),
  ];
};

/** Where the user views a photo, in the format of the analytics service. */
const IN_PAGE = 1;
const FULL_SCREEN = 2;

/**
 * Reports viewed photos to analytics. Returns a function to call when the user turns to another
 * page of the gallery. `viewedPhoto` is the index of the photo that is open full screen.
 */
const usePhotoReports = (
  {itemSid, video}: ImageSwiperProps,
  pages: Page[],
  currentPage: RefObject<number>,
  viewedPhoto?: number,
) => {
  const isViewerOpen = viewedPhoto !== undefined;
  const report = (photoNumber: number) => {
    if (itemSid) {
      const viewer = isViewerOpen ? FULL_SCREEN : IN_PAGE;
      IvuAnalytics.photo(itemSid, photoNumber, viewer, getInstance()?.getCurrentRoute());
    }
  };
  const reportVisiblePhoto = useEffectEvent(() => {
    if (isViewerOpen || pages[currentPage.current]?.type === 'photo') {
      report((viewedPhoto ?? currentPage.current) + 1);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: report the photo again when the viewer opens or closes
  useEffect(() => reportVisiblePhoto(), [isViewerOpen]);

  return (pageIndex: number) => {
    const isVideo = !!video && pageIndex === 0;
    if (!isVideo) {
      // Photos are counted from 1. If page 0 is a video, the page index is already this number.
      report(video ? pageIndex : pageIndex + 1);
    }
  };
};

/**
 * Pages with photos and videos. A press on a photo opens it full screen. If there is a cover video,
 * the list turns to its page and back to play it.
 */
const Gallery = ({ref, onVideoRef, ...props}: ImageSwiperProps) => {
  const {videoCoverUrl, itemId, listType, isStretched, isRounded} = props;
  const isDarkMode = useIsDarkMode();
  const photos = getPhotoAddresses(props);
  const pages = getPages(props, photos);
  const firstPhotoPage = pages.length - photos.length;
  // Start beside the cover video, which stays hidden until the list plays it.
  const defaultPage = videoCoverUrl ? 1 : 0;
  const startPage = props.initialPhoto ? firstPhotoPage + props.initialPhoto : defaultPage;

  const carousel = useRef<CarouselHandle>(null);
  const currentPage = useRef(startPage);
  const [viewedPhoto, setViewedPhoto] = useState<number>();
  const isViewerOpen = viewedPhoto !== undefined;
  /** Whether the cover video changes the pages now, not the user. */
  const isTurnedByVideo = useRef(!!videoCoverUrl);

  const reportPage = usePhotoReports(props, pages, currentPage, viewedPhoto);

  /** Notifies the list when the gallery turns to the cover video or to a page beside it. */
  const playOrStopCover = (index: number) => {
    if (!videoCoverUrl) {
      return;
    }
    // In a looped carousel, the last page is also next to the cover video.
    const isBesideCover = index === 1 || index === pages.length - 1;
    if (index === 0 && props.onPlayVideo) {
      isTurnedByVideo.current = true;
      props.onPlayVideo(itemId);
    } else if (isBesideCover && props.onStopVideo) {
      isTurnedByVideo.current = false;
      props.onStopVideo(itemId);
    }
  };
  const handlePageChange = (next: number, previous: number) => {
    currentPage.current = next;
    if (next !== previous) {
      reportPage(next);
      playOrStopCover(next);
    }
  };
  const handlePageBeingChanged = (indexImage: number) => {
    props.onPageChanged?.(indexImage);
    if (listType && !isTurnedByVideo.current) {
      logEvent('swipe_image_from_list', {external: {listType, indexImage, itemId}});
    }
  };

  /** Does nothing if the user has swiped to another page. */
  const turnForVideo = (from: number, to: number) => {
    if (currentPage.current === from) {
      carousel.current?.animateToPage(to);
    }
  };
  const handleStopVideo = () => turnForVideo(0, 1);
  useImperativeHandle(ref, () => ({
    handleStartVideo: () => turnForVideo(1, 0),
    handleStopVideo,
  }));

  // Return to the first page when a tablet rotates, unless a photo is open full screen.
  const {isLandscape} = useOrientation();
  const goToStart = useEffectEvent(() => {
    if (currentPage.current !== startPage && !isViewerOpen) {
      carousel.current?.animateToPage(startPage);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when the tablet rotates
  useEffect(() => goToStart(), [isLandscape]);

  const openPhoto = (index: number) => {
    props.onImagePress?.();
    if (!props.withoutPreview) {
      setViewedPhoto(index - firstPhotoPage);
      props.onPreviewStart?.();
    }
  };
  const closeViewer = () => {
    setViewedPhoto(undefined);
    props.onPreviewEnd?.();
  };

  const renderPage = ({type, address}: Page, index: number) => {
    switch (type) {
      case '3d':
        return (
          <Preview3d
            key={type}
            photoUrls={props.photos3d ?? []}
            isStretched={isStretched}
            style={props.imageStyle}
          />
        );
      case 'videoCover':
        return (
          <VideoCover
            key={type}
            ref={onVideoRef}
            videoCoverUrl={address}
            poster={photos[0]}
            onStop={handleStopVideo}
            onPress={props.onImagePress}
            isStretched={isStretched}
            isRounded={isRounded}
          />
        );
      case 'video':
        return (
          <VideoPreview
            key={type}
            thumbImageUri={photos[0]}
            videoUri={address}
            isStretched={isStretched}
            style={props.imageStyle}
          />
        );
      default:
        return (
          <ImagePreview
            key={index}
            index={index}
            uri={props.bigPhoto ? toLargeRendition(address) : address}
            onPress={props.withoutPreview && !props.onImagePress ? undefined : openPhoto}
            accessibilityLabel={`Фото ${index - firstPhotoPage + 1} из ${photos.length}`}
            testID={`itemViewScreenImage-${index}`}
            isRounded={isRounded}
            imageStyle={[isStretched && getStretchedStyle(isDarkMode), props.imageStyle]}
            imageContainerStyle={props.imageContainerStyle}
            withCacheParams={props.withCacheParams}
            withoutStub={props.withoutStub}
          />
        );
    }
  };

  const hasDots = !props.shouldHideBullets;
  const renderPages = (): ReactNode =>
    pages.length > 1 ? (
      <Carousel
        ref={carousel}
        currentPage={startPage}
        delay={Constants.imageSwiperDelay}
        autoplay={props.autoplay}
        isLooped={props.isLooped}
        bullets={hasDots}
        typeDot={isRounded && isDarkMode ? 'default' : 'opaque'}
        style={[
          isRounded && (hasDots || props.withBulletsStub) && styles.aboveDots,
          props.imageCarouselStyle,
        ]}
        testID={props.testID}
        containerBulletStyle={isRounded && styles.dots}
        renderButton={props.renderButton}
        isCovered={props.isCovered}
        // With a cover video, `startPage` is 1. The video on page 0 then renders in advance,
        // because the list may play it.
        readyPages={props.withLoading ? startPage : undefined}
        onScrollBeginDrag={() => {
          isTurnedByVideo.current = false;
        }}
        onAnimateNextPage={handlePageChange}
        onPageBeingChanged={handlePageBeingChanged}
      >
        {pages.map(renderPage)}
      </Carousel>
    ) : (
      <View
        style={[isRounded && props.withBulletsStub && styles.aboveDots, props.imageCarouselStyle]}
        testID={props.testID}
      >
        {pages.map(renderPage)}
        {props.renderButton?.()}
      </View>
    );

  return (
    <>
      {renderPages()}
      {isViewerOpen && (
        <Suspense>
          <ImageViewer
            visible
            index={viewedPhoto}
            imageUrls={photos}
            bullets={hasDots}
            onCancel={closeViewer}
            onZoomedIndexChange={index => carousel.current?.animateToPage(index + firstPhotoPage)}
          />
        </Suspense>
      )}
    </>
  );
};

/** Swipeable photos and videos of an item. Returns to the first page when the photos change. */
export const ImageSwiper = (props: ImageSwiperProps) => (
  <Gallery key={String(getPhotoAddresses(props))} {...props} />
);

const styles = StyleSheet.create({
  aboveDots: {paddingBottom: 16},
  dots: {bottom: -10},
});
