import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {ImageSwiper} from 'App/components/items/gallery/ImageSwiper';
import {PinchableBox} from 'App/components/items/gallery/PinchableBox';
import {VideoAutoplayContext} from 'App/components/items/gallery/videoAutoplay';
import {withVideoCoverControls} from 'App/components/items/gallery/withVideoCoverControls';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {getItemPhoto} from 'App/helpers/item/photos';
import {toList} from 'App/helpers/server/coerce';
import {type ComponentProps, useContext, useState} from 'react';
import {dimmedPhoto} from './ItemPhoto';

type ItemGalleryProps = {
  item: Item;
  /** Type of the surrounding list, for analytics. */
  listType: 'cards' | 'row';
  isStretched?: boolean;
  /** The item is unavailable. */
  isDimmed?: boolean;
  /** Reserves a line for the photo dots. */
  withDots?: boolean;
  /** Disables zooming with two fingers. */
  withoutZoom?: boolean;
};

/**
 * Swipeable photos of an item in a list. If the item has a short video, the list decides when it
 * plays.
 */
export const ItemGallery = (props: ItemGalleryProps) => {
  const {item, listType, isStretched, isDimmed, withDots} = props;
  const autoplay = useContext(VideoAutoplayContext);
  const {route} = usePressOrigin();
  const {id, sid = 0, categoryId = 0, videoCoverUrl} = item;
  const [isHeld, setIsHeld] = useState(false);
  // The cart service sends an object instead of a list if there are no photos.
  const photos = toList(item.photos);
  const gallery: ComponentProps<typeof ImageSwiper> = {
    photos: photos.slice(0, Constants.maxImageCount),
    img: getItemPhoto(item),
    itemId: id,
    listType,
    isStretched,
    isRounded: true,
    isLooped: true,
    withoutPreview: true,
    withLoading: true,
    shouldHideBullets: !withDots || isHeld,
    withBulletsStub: withDots,
    imageStyle: isDimmed && dimmedPhoto,
  };
  // A row with a single photo never shows the video.
  const hasCover = !!videoCoverUrl && (listType === 'cards' || photos.length !== 1);
  const photosOrVideo =
    hasCover && autoplay ? (
      <PlayableGallery
        {...gallery}
        ref={cover => autoplay.register(id, cover)}
        videoCoverUrl={videoCoverUrl}
        onPlayVideo={autoplay.turnTo}
        onStopVideo={autoplay.turnFrom}
      />
    ) : (
      <ImageSwiper {...gallery} />
    );
  return props.withoutZoom ? (
    photosOrVideo
  ) : (
    <PinchableBox
      onHold={setIsHeld}
      onZoomed={() => IvuAnalytics.catalogPhotoZoom(sid, categoryId, route)}
    >
      {photosOrVideo}
    </PinchableBox>
  );
};

const PlayableGallery = withVideoCoverControls<Omit<ComponentProps<typeof ImageSwiper>, 'ref'>>(
  ({onImageSwiperRef, ...gallery}) => <ImageSwiper {...gallery} ref={onImageSwiperRef} />,
);
