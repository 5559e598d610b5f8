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
  /** Makes room for the cover video, unless the user has leafed on. */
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
    /** Photos from all around the item. */
    photos3d?: string[];
    /** A short video before the first photo, which the list plays. */
    videoCoverUrl?: string;
    onVideoRef?: Ref<VideoCoverHandle>;
    onPlayVideo?: (itemId?: number) => void;
    onStopVideo?: (itemId?: number) => void;

    itemId?: number;
    /** Photos that were looked at are reported only with it. */
    itemSid?: number;
    /** The kind of list around, for the reports: "cards", "row", "mainScreen". */
    listType?: string;
    /** Photos are loaded in their largest size. */
    bigPhoto?: boolean;
    /** The photo that it opens at, if it isn't the first. */
    initialPhoto?: number;
    /** Photos higher than wide. */
    isStretched?: boolean;
    /** Photos beside the one in sight are drawn when the user begins to leaf. */
    withLoading?: boolean;
    shouldHideBullets?: boolean;
    /** Keeps the place of dots that are hidden, or that only its neighbours have. */
    withBulletsStub?: boolean;
    /** Presses don't open the photos full screen. */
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
  return [
    ...((photos3d?.length ?? 0) > 1 ? [{type: '3d' as const, address: ''}] : []),
    ...(videoCoverUrl ? [{type: 'videoCover' as const, address: videoCoverUrl}] : []),
    ...(video && shouldShowVideo ? [{type: 'video' as const, address: video}] : []),
    ...photos.map(address => ({type: 'photo' as const, address})),
  ];
};

const IN_PAGE = 1;
const FULL_SCREEN = 2;

const reportPhoto = (sid: number, number: number, viewer: number) =>
  IvuAnalytics.photo(sid, number, viewer, getInstance()?.getCurrentRoute());

const Gallery = ({ref, onVideoRef, ...props}: ImageSwiperProps) => {
  const {video, videoCoverUrl, itemId, itemSid, listType, isStretched, isRounded} = props;
  const isDarkMode = useIsDarkMode();
  const photos = getPhotoAddresses(props);
  const pages = getPages(props, photos);
  const firstPhoto = pages.length - photos.length;
  const startPage = props.initialPhoto ? firstPhoto + props.initialPhoto : videoCoverUrl ? 1 : 0;

  const carousel = useRef<CarouselHandle>(null);
  const page = useRef(startPage);
  const [viewedPhoto, setViewedPhoto] = useState<number>();
  const isViewerOpen = viewedPhoto !== undefined;
  /** The cover video turns the pages now, not the user. */
  const isTurnedByVideo = useRef(!!videoCoverUrl);

  const reportShown = useEffectEvent(() => {
    if (itemSid && (isViewerOpen || pages[page.current]?.type === 'photo')) {
      const number = (viewedPhoto ?? page.current) + 1;
      reportPhoto(itemSid, number, isViewerOpen ? FULL_SCREEN : IN_PAGE);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a photo is shown anew when the viewer opens or closes
  useEffect(() => reportShown(), [isViewerOpen]);

  const handlePage = (next: number, previous: number) => {
    page.current = next;
    if (next === previous) {
      return;
    }
    if (itemSid && !(video && next === 0)) {
      reportPhoto(itemSid, video ? next : next + 1, isViewerOpen ? FULL_SCREEN : IN_PAGE);
    }
    if (videoCoverUrl && next === 0 && props.onPlayVideo) {
      isTurnedByVideo.current = true;
      props.onPlayVideo(itemId);
    } else if (videoCoverUrl && (next === 1 || next === pages.length - 1) && props.onStopVideo) {
      isTurnedByVideo.current = false;
      props.onStopVideo(itemId);
    }
  };
  const handlePageBeingChanged = (indexImage: number) => {
    props.onPageChanged?.(indexImage);
    if (listType && !isTurnedByVideo.current) {
      logEvent('swipe_image_from_list', {external: {listType, indexImage, itemId}});
    }
  };

  const turnForVideo = (from: number, to: number) => {
    if (page.current === from) {
      carousel.current?.animateToPage(to);
    }
  };
  const handleStopVideo = () => turnForVideo(0, 1);
  useImperativeHandle(ref, () => ({
    handleStartVideo: () => turnForVideo(1, 0),
    handleStopVideo,
  }));

  // A turned tablet begins at the start, unless a photo is looked at full screen.
  const {isLandscape} = useOrientation();
  const goToStart = useEffectEvent(() => {
    if (page.current !== startPage && !isViewerOpen) {
      carousel.current?.animateToPage(startPage);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the turn is the reason
  useEffect(() => goToStart(), [isLandscape]);

  const openPhoto = (index: number) => {
    props.onImagePress?.();
    if (!props.withoutPreview) {
      setViewedPhoto(index - firstPhoto);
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
            accessibilityLabel={`Фото ${index - firstPhoto + 1} из ${photos.length}`}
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
        // The list plays the cover, so that must be there.
        readyPages={props.withLoading ? startPage : undefined}
        onScrollBeginDrag={() => {
          isTurnedByVideo.current = false;
        }}
        onAnimateNextPage={handlePage}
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
            onZoomedIndexChange={index => carousel.current?.animateToPage(index + firstPhoto)}
          />
        </Suspense>
      )}
    </>
  );
};

/** An item's photos and videos, to leaf through. Other photos begin at the start. */
export const ImageSwiper = (props: ImageSwiperProps) => (
  <Gallery key={String(getPhotoAddresses(props))} {...props} />
);

const styles = StyleSheet.create({
  aboveDots: {paddingBottom: 16},
  dots: {bottom: -10},
});
