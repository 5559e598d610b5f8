import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {ImageSwiper} from 'App/components/items/gallery/ImageSwiper';
import {PinchableBox} from 'App/components/items/gallery/PinchableBox';
import {VideoAutoplayContext} from 'App/components/items/gallery/videoAutoplay';
import {withVideoCoverControls} from 'App/components/items/gallery/withVideoCoverControls';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {toList} from 'App/helpers/server/coerce';
import {type ComponentProps, useContext, useState} from 'react';
import {dimmedPhoto} from './ItemPhoto';

type ItemGalleryProps = {
  item: Item;
  listType: 'cards' | 'row';
  isStretched?: boolean;
  /** The item is unavailable. */
  isDimmed?: boolean;
  /** Shows the photo dots. Reserves their line even if there is only one photo. */
  withDots?: boolean;
  withoutZoom?: boolean;
};

type PhotosProps = Omit<ItemGalleryProps, 'withoutZoom'> & {
  /** The user is zooming a photo. */
  isHeld: boolean;
};

/** Photos of an item in a list. If the item has a short video, the list decides when it plays. */
const Photos = ({item, listType, isStretched, isDimmed, withDots, isHeld}: PhotosProps) => {
  const autoplay = useContext(VideoAutoplayContext);
  const {id, videoCoverUrl} = item;
  // The cart service sends an object instead of a list if there are no photos.
  const photos = toList(item.photos);
  const gallery: ComponentProps<typeof ImageSwiper> = {
    photos: photos.slice(0, Constants.maxImageCount),
    img: getItemPhotoUrl(item),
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
  const hasVideo = !!videoCoverUrl && (listType === 'cards' || photos.length !== 1);
  if (!hasVideo || !autoplay) {
    return <ImageSwiper {...gallery} />;
  }
  return (
    <PlayableGallery
      {...gallery}
      ref={cover => autoplay.register(id, cover)}
      videoCoverUrl={videoCoverUrl}
      onPlayVideo={autoplay.turnTo}
      onStopVideo={autoplay.turnFrom}
    />
  );
};

/** Swipeable photos of an item in a list, which the user can zoom with two fingers. */
export const ItemGallery = ({withoutZoom, ...photos}: ItemGalleryProps) => {
  const {route} = usePressOrigin();
  const {sid = 0, categoryId = 0} = photos.item;
  const [isHeld, setIsHeld] = useState(false);
  const content = <Photos {...photos} isHeld={isHeld} />;
  return withoutZoom ? (
    content
  ) : (
    <PinchableBox
      onHold={setIsHeld}
      onZoomed={() => IvuAnalytics.catalogPhotoZoom(sid, categoryId, route)}
    >
      {content}
    </PinchableBox>
  );
};

const PlayableGallery = withVideoCoverControls<Omit<ComponentProps<typeof ImageSwiper>, 'ref'>>(
  ({onImageSwiperRef, ...gallery}) => <ImageSwiper {...gallery} ref={onImageSwiperRef} />,
);
