import type {ActiveOrder} from 'App/api/records/order';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {type ImageStyle, type StyleProp, StyleSheet, useWindowDimensions, View} from 'react-native';

type Photo = NonNullable<ActiveOrder['item_photo_list']>[number];

type OrderCardPhotoRowProps = {
  photoList?: readonly Photo[];
  /** How many goods there are, with or without a photo. */
  count?: number;
  imageSize?: number;
  photoStyle?: StyleProp<ImageStyle>;
  /** Else as many as there is room for. */
  maxPhotosLength?: number;
};

const NARROW_WINDOW = 360;

/** A photo with the gap beside it, and some room for the tile that counts the others. */
const ROOM_SHARE = 1.35;

const getUri = (photo: Photo) =>
  typeof photo === 'string' ? photo : (photo.uri ?? photo.imageSrc ?? '');

/** The first goods of an order, and how many more there are. */
export const OrderCardPhotoRow = (props: OrderCardPhotoRowProps) => {
  const {photoList = [], count = 0, imageSize = 46, maxPhotosLength} = props;
  const styles = getStyles(useIsDarkMode());
  const limit = useWindowDimensions().width > NARROW_WINDOW ? 4 : 3;
  const [width, setWidth] = useState(0);
  const room = Math.min(Math.floor(width / (imageSize * ROOM_SHARE)), limit);
  const shown = maxPhotosLength ?? room;
  const size = {width: imageSize, height: imageSize};
  const rest = count ? `Ещё\n+${count - shown}` : 'Нет\nтоваров';
  return (
    <View
      style={[fixed.row, {minHeight: imageSize}]}
      onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
    >
      {photoList.slice(0, shown).map((photo, index) => (
        <ImageWithErrorHandler
          // biome-ignore lint/suspicious/noArrayIndexKey: two may show the same, and keep no state
          key={index}
          source={{uri: getUri(photo)}}
          style={[fixed.photo, size, props.photoStyle]}
        />
      ))}
      {shown > 0 && (!count || count > shown) && (
        <View style={[styles.rest, size]}>
          <FText style={styles.restText}>{rest}</FText>
        </View>
      )}
    </View>
  );
};

const fixed = StyleSheet.create({
  row: {flexDirection: 'row', gap: 8},
  photo: {borderRadius: 4},
});

const getStyles = themed(isDarkMode => ({
  rest: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: isDarkMode ? Colors.darkSurface : Colors.grey4,
  },
  restText: {
    ...Fonts.type.base12,
    textAlign: 'center',
    color: isDarkMode ? Colors.darkSecondary : Colors.grey54,
  },
}));
