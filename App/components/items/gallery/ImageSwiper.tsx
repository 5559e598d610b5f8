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
    /** Viewed photos are reported to analytics only if this is set. */
    itemSid?: number;
    /** Type of the surrounding list for analytics: "cards", "row", "mainScreen". */
    listType?: string;
    /** Loads photos in a larger size. */
    bigPhoto?: boolean;
    /** Index of the photo to show first. */
    initialPhoto?: number;
    /** Shows photos in portrait format. */
    isStretched?: boolean;
    /**
     * Renders the neighbouring photos only when the user starts to swipe, so that a list of
     * galleries renders faster. Galleries with a cover video render the nearest pages at once.
     */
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

const getPages = (props: ImageSwiperProps, photos: string[]): Page[] => {
  const {photos3d, videoCoverUrl, video, shouldShowVideo} = props;
  const pages: Page[] = [];
  if (photos3d && photos3d.length > 1) {
    pages.push({type: '3d', address: ''});
  }
  if (videoCoverUrl) {
    pages.push({type: 'videoCover', address: videoCoverUrl});
  }
  if (video && shouldShowVideo) {
    pages.push({type: 'video', address: video});
  }
  for (const address of photos) {
    pages.push({type: 'photo', address});
  }
  return pages;
};

/** Values of the analytics service for photos that are viewed in the page and full screen. */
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
    if (viewedPhoto !== undefined) {
      report(viewedPhoto + 1);
    } else if (pages[currentPage.current]?.type === 'photo') {
      report(currentPage.current + 1);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: report the photo again when the viewer opens or closes
  useEffect(() => reportVisiblePhoto(), [isViewerOpen]);

  return (pageIndex: number) => {
    // Analytics counts photos from 1.
    if (!video) {
      report(pageIndex + 1);
    } else if (pageIndex > 0) {
      // Page 0 is the video, so the page index is the number of the photo. If there is a 360° view,
      // the number is too high.
      report(pageIndex);
    }
  };
};

/**
 * Reports page changes of a gallery in a list: to the list, so that it plays or stops the cover
 * video, and to analytics if the user has swiped.
 */
const useListReports = (props: ImageSwiperProps, pageCount: number) => {
  const {videoCoverUrl, itemId, listType, onPlayVideo, onStopVideo} = props;
  /**
   * Whether the next page change comes from the cover video, not from a swipe. True at first,
   * because the list may play the video before the user swipes.
   */
  const isTurnedByVideo = useRef(!!videoCoverUrl);
  return {
    handleSwipeStart: () => {
      isTurnedByVideo.current = false;
    },
    reportSwipe: (indexImage: number) => {
      if (listType && !isTurnedByVideo.current) {
        logEvent('swipe_image_from_list', {external: {listType, indexImage, itemId}});
      }
    },
    /** Notifies the list when the gallery turns to the cover video or to a page beside it. */
    playOrStopCover: (index: number) => {
      if (!videoCoverUrl) {
        return;
      }
      // In a looped carousel, the last page is also next to the cover video.
      const isBesideCover = index === 1 || index === pageCount - 1;
      if (index === 0 && onPlayVideo) {
        isTurnedByVideo.current = true;
        onPlayVideo(itemId);
      } else if (isBesideCover && onStopVideo) {
        isTurnedByVideo.current = false;
        onStopVideo(itemId);
      }
    },
  };
};

type GalleryPageProps = {
  page: Page;
  index: number;
  photos: string[];
  /** Index among the photos. Negative if the page isn't a photo. */
  photoIndex: number;
  gallery: ImageSwiperProps;
  onVideoRef?: Ref<VideoCoverHandle>;
  onPhotoPress: (photoIndex: number) => void;
  onVideoStop: () => void;
};

const GalleryPage = ({onVideoRef, ...props}: GalleryPageProps) => {
  const {page, index, photos, photoIndex, gallery} = props;
  const {isStretched, isRounded, imageStyle} = gallery;
  const isDarkMode = useIsDarkMode();
  switch (page.type) {
    case '3d':
      return (
        <Preview3d
          photoUrls={gallery.photos3d ?? []}
          isStretched={isStretched}
          style={imageStyle}
        />
      );
    case 'videoCover':
      return (
        <VideoCover
          ref={onVideoRef}
          videoCoverUrl={page.address}
          poster={photos[0]}
          onStop={props.onVideoStop}
          onPress={gallery.onImagePress}
          isStretched={isStretched}
          isRounded={isRounded}
        />
      );
    case 'video':
      return (
        <VideoPreview
          thumbImageUri={photos[0]}
          videoUri={page.address}
          isStretched={isStretched}
          style={imageStyle}
        />
      );
    default:
      return (
        <ImagePreview
          index={photoIndex}
          uri={gallery.bigPhoto ? toLargeRendition(page.address) : page.address}
          onPress={gallery.withoutPreview && !gallery.onImagePress ? undefined : props.onPhotoPress}
          accessibilityLabel={`Фото ${photoIndex + 1} из ${photos.length}`}
          testID={`itemViewScreenImage-${index}`}
          isRounded={isRounded}
          imageStyle={[isStretched && getStretchedStyle(isDarkMode), imageStyle]}
          imageContainerStyle={gallery.imageContainerStyle}
          withCacheParams={gallery.withCacheParams}
          withoutStub={gallery.withoutStub}
        />
      );
  }
};

type PagesProps = Pick<
  ComponentProps<typeof Carousel>,
  'ref' | 'children' | 'onScrollBeginDrag' | 'onAnimateNextPage' | 'onPageBeingChanged'
> & {
  count: number;
  startPage: number;
  gallery: ImageSwiperProps;
};

/** Shows the pages of a gallery in a carousel. A single page needs no carousel. */
const Pages = ({ref, children, count, startPage, gallery, ...handlers}: PagesProps) => {
  const {isRounded, withBulletsStub, imageCarouselStyle, testID, renderButton} = gallery;
  const isDarkMode = useIsDarkMode();
  if (count === 1) {
    return (
      <View
        style={[isRounded && withBulletsStub && styles.aboveDots, imageCarouselStyle]}
        testID={testID}
      >
        {children}
        {renderButton?.()}
      </View>
    );
  }
  const hasDots = !gallery.shouldHideBullets;
  return (
    <Carousel
      {...handlers}
      ref={ref}
      currentPage={startPage}
      delay={Constants.imageSwiperDelay}
      autoplay={gallery.autoplay}
      isLooped={gallery.isLooped}
      bullets={hasDots}
      typeDot={isRounded && isDarkMode ? 'default' : 'opaque'}
      style={[isRounded && (hasDots || withBulletsStub) && styles.aboveDots, imageCarouselStyle]}
      testID={testID}
      containerBulletStyle={isRounded && styles.dots}
      renderButton={renderButton}
      isCovered={gallery.isCovered}
      // Render no other pages in advance, unless there is a cover video, which the list may play.
      // `startPage` is then 1, otherwise 0.
      readyPages={gallery.withLoading ? startPage : undefined}
    >
      {children}
    </Carousel>
  );
};

/**
 * Pages with photos and videos. A press on a photo opens it full screen. If there is a cover video,
 * the list turns to its page and back to play it.
 */
const Gallery = ({ref, onVideoRef, ...props}: ImageSwiperProps) => {
  const photos = getPhotoAddresses(props);
  const pages = getPages(props, photos);
  const firstPhotoPage = pages.length - photos.length;
  // Start beside the cover video, which stays hidden until the list plays it.
  const defaultPage = props.videoCoverUrl ? 1 : 0;
  const startPage = props.initialPhoto ? firstPhotoPage + props.initialPhoto : defaultPage;

  const carousel = useRef<CarouselHandle>(null);
  const currentPage = useRef(startPage);
  const [viewedPhoto, setViewedPhoto] = useState<number>();
  const isViewerOpen = viewedPhoto !== undefined;
  const reportPhoto = usePhotoReports(props, pages, currentPage, viewedPhoto);
  const {handleSwipeStart, reportSwipe, playOrStopCover} = useListReports(props, pages.length);

  /**
   * Turns from the first photo (page 1) to the cover video (page 0) or back. Does nothing if the
   * user has swiped to another page.
   */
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

  // Return to the start page when a tablet rotates, unless a photo is open full screen.
  const {isLandscape} = useOrientation();
  const goToStart = useEffectEvent(() => {
    if (currentPage.current !== startPage && !isViewerOpen) {
      carousel.current?.animateToPage(startPage);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when the tablet rotates
  useEffect(() => goToStart(), [isLandscape]);

  const openPhoto = (photoIndex: number) => {
    props.onImagePress?.();
    if (!props.withoutPreview) {
      setViewedPhoto(photoIndex);
      props.onPreviewStart?.();
    }
  };
  const closeViewer = () => {
    setViewedPhoto(undefined);
    props.onPreviewEnd?.();
  };

  return (
    <>
      <Pages
        ref={carousel}
        count={pages.length}
        startPage={startPage}
        gallery={props}
        onScrollBeginDrag={handleSwipeStart}
        onPageBeingChanged={next => {
          props.onPageChanged?.(next);
          reportSwipe(next);
        }}
        onAnimateNextPage={(next, previous) => {
          currentPage.current = next;
          if (next !== previous) {
            reportPhoto(next);
            playOrStopCover(next);
          }
        }}
      >
        {pages.map((page, index) => (
          <GalleryPage
            key={page.type === 'photo' ? index : page.type}
            page={page}
            index={index}
            photos={photos}
            photoIndex={index - firstPhotoPage}
            gallery={props}
            onVideoRef={onVideoRef}
            onPhotoPress={openPhoto}
            onVideoStop={handleStopVideo}
          />
        ))}
      </Pages>
      {isViewerOpen && (
        <Suspense>
          <ImageViewer
            visible
            index={viewedPhoto}
            imageUrls={photos}
            bullets={!props.shouldHideBullets}
            onCancel={closeViewer}
            onZoomedIndexChange={index => carousel.current?.animateToPage(index + firstPhotoPage)}
          />
        </Suspense>
      )}
    </>
  );
};

/** Swipeable photos and videos of an item. Returns to the start page when the photos change. */
export const ImageSwiper = (props: ImageSwiperProps) => (
  <Gallery key={String(getPhotoAddresses(props))} {...props} />
);

const styles = StyleSheet.create({
  aboveDots: {paddingBottom: 16},
  dots: {bottom: -10},
});
