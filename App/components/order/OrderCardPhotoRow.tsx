import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {isRecord, toText} from 'App/helpers/server/coerce';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {useWindowDimensions, View} from 'react-native';

type OrderCardPhotoRowProps = {
  /** URLs, or objects that contain one. */
  photoList?: readonly unknown[];
  /** Number of all items in the order, or of all pictures of a claim. */
  count?: number;
  imageSize?: number;
  /** Defaults to the number of photos that fit, but at most 4. */
  maxPhotosLength?: number;
};

const NARROW_WINDOW = 360;
const GAP = 8;

const getUrl = (photo: unknown) => toText(isRecord(photo) ? (photo.uri ?? photo.imageSrc) : photo);

/**
 * Returns how many photos fit into a row of this width. If there are more items than that, the last
 * place is left free for the number of hidden items.
 */
const countFittingPhotos = ({width, size, count}: {width: number; size: number; count: number}) => {
  const places = Math.floor((width + GAP) / (size + GAP));
  return count > places ? Math.max(0, places - 1) : places;
};

export const OrderCardPhotoRow = ({
  photoList = [],
  count = 0,
  imageSize: size = 46,
  maxPhotosLength,
}: OrderCardPhotoRowProps) => {
  const styles = useStyles();
  const maxCount = useWindowDimensions().width <= NARROW_WINDOW ? 3 : 4;
  const [width, setWidth] = useState(0);
  const fittingCount = Math.min(maxCount, countFittingPhotos({width, size, count}));
  const visiblePhotos = photoList.slice(0, maxPhotosLength ?? fittingCount);
  const tile = {width: size, height: size};

  const getLastTileText = () => {
    // Until the first layout, the number of hidden items is only known with `maxPhotosLength`.
    if (maxPhotosLength === undefined && width === 0) {
      return '';
    }
    if (count === 0) {
      return 'Нет\nтоваров';
    }
    const hiddenCount = count - visiblePhotos.length;
    return hiddenCount > 0 ? `Ещё\n+${hiddenCount}` : '';
  };
  const lastTileText = getLastTileText();
  return (
    <View
      style={[styles.row, {minHeight: size}]}
      onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
      testID="orderPhotos"
    >
      {visiblePhotos.map((photo, index) => (
        <ImageWithErrorHandler
          // biome-ignore lint/suspicious/noArrayIndexKey: two photos can have the same URL, and they have no state
          key={index}
          source={{uri: getUrl(photo)}}
          style={tile}
        />
      ))}
      {!!lastTileText && (
        <View style={[styles.more, tile]}>
          <FText style={styles.text}>{lastTileText}</FText>
        </View>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', columnGap: GAP},
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: theme.cardSecondary,
  },
  text: {
    ...Fonts.type.base12,
    textAlign: 'center',
    color: theme.isDarkMode ? Colors.white : Colors.grey54,
  },
}));
