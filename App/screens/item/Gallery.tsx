/*
 * Sizes the photo area of an item's page and hands the photos, video and 3D photos to
 * `ImageSwiper`. The size follows from the screen and the item's photo format, so it changes with
 * the orientation. Whether the page is covered by another screen decides how much the swiper
 * renders. A button over the photos opens similar items, except for gifts.
 */
import {FirebaseCrashlytics} from 'App/analytics/FirebaseCrashlytics';
import type {Item} from 'App/api/records/item';
import {ImageSwiper} from 'App/components/items/gallery/ImageSwiper';
import {FText} from 'App/components/ui/text/FText';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {getInstance} from 'App/navigation/navigationHandle';
import {STRETCHED_ASPECT_RATIO} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useDeferredValue} from 'react';
import {TouchableOpacity} from 'react-native';

export const Gallery = ({item}: {item: Item}) => {
  const {width, height: screenHeight} = useOrientation().screen;
  const styles = useStyles();
  const {id: itemId, sid: itemSid, hasStretchedPhoto} = item;
  // Width divided by height. A square photo on a 400 by 800 screen is 400 high, below the limit of
  // 480. On an 800 by 400 screen the limit is 240, so the box is wider than the photo's format;
  // `imageStyle` therefore uses the ratio of the final box, not this one.
  const aspectRatio = hasStretchedPhoto ? STRETCHED_ASPECT_RATIO : 1;
  // Many item pages can be open on top of each other, so covered pages render only one large photo.
  // This is deferred, so that rendering the other photos again doesn't delay going back.
  const isCovered = !useDeferredValue(useIsScreenFocused());
  // On low screens, leave room for some of the content below the photo.
  const height = Math.min(width / aspectRatio, screenHeight * 0.6);

  // Both identifiers of the item go along as parameters of the list screen.
  const openAnalogues = () =>
    getInstance()?.push('OtherItemList', {
      title: 'Аналоги',
      itemId,
      itemSid,
      listType: 'similar',
      rsID: 'item_analogues',
    });
  return (
    <ImageSwiper
      photos={item.photos}
      img={getItemPhotoUrl(item)}
      video={item.videoFileUrl}
      shouldShowVideo
      photos3d={item.photo3dUrls}
      itemSid={itemSid}
      bigPhoto
      isCovered={isCovered}
      onPreviewStart={() => FirebaseCrashlytics.logPress('zoom', {item_id: itemId})}
      isStretched={hasStretchedPhoto}
      imageCarouselStyle={[styles.gallery, {width, height}]}
      imageStyle={{aspectRatio: width / height}}
      renderButton={
        item.isGift
          ? undefined
          : () => (
              <TouchableOpacity
                style={styles.analogues}
                onPress={openAnalogues}
                accessibilityRole="button"
                testID="analogues"
              >
                <FText style={styles.text}>Аналоги</FText>
              </TouchableOpacity>
            )
      }
    />
  );
};

/**
 * The button is positioned absolutely, so it lies over the photos and takes no height from them.
 */
const useStyles = themed(theme => ({
  gallery: {alignSelf: 'center'},
  analogues: {
    position: 'absolute',
    right: 12,
    bottom: 12,
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: theme.isDarkMode ? Colors.blurBlack : Colors.blurWhite,
  },
  text: {...Fonts.type.bold12, color: theme.text},
}));
