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
  /** The kind of list around, for the reports. */
  listType: 'cards' | 'row';
  isStretched?: boolean;
  /** The item can't be had now. */
  isDimmed?: boolean;
  /** Keeps a line for the dots of its photos. */
  withDots?: boolean;
  /** Two fingers don't enlarge it. */
  withoutZoom?: boolean;
};

/** The first photos of an item in a list, to leaf through. Its short video plays when the list says so. */
export const ItemGallery = (props: ItemGalleryProps) => {
  const {item, listType, isStretched, isDimmed, withDots} = props;
  const autoplay = useContext(VideoAutoplayContext);
  const {route} = usePressOrigin();
  const {id, sid = 0, categoryId = 0, videoCoverUrl} = item;
  const [isHeld, setIsHeld] = useState(false);
  // The cart's service sends a record where there are none.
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
  // A row shows its only photo as it is.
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
