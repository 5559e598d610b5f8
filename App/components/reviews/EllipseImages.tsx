import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type EllipseImagesProps = {
  images: readonly (string | undefined)[];
  /** Adds a last tile with the number of further photos. */
  withAll?: boolean;
  /** Number for the last tile. */
  sizeItems?: number;
  /** Width and height of a photo, including its border. */
  size?: number;
};

const LARGE = 52;
const RIM = 2;

export const EllipseImages = ({images, withAll, sizeItems, size = LARGE}: EllipseImagesProps) => {
  const styles = useStyles();
  const isSmall = size < LARGE;
  const picture = {width: size - 2 * RIM, height: size - 2 * RIM};
  const frame = {width: size, height: size, borderRadius: isSmall ? 16 : 19};
  return (
    <View style={styles.row}>
      {images.map((uri, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: two photos can be the same, and they have no state
          key={index}
          style={[styles.frame, frame, index > 0 && styles.overlapping]}
        >
          <ImageWithErrorHandler source={{uri}} style={picture} resizeMode="cover" />
        </View>
      ))}
      {withAll && (
        <View style={[styles.frame, styles.more, frame, images.length > 0 && styles.overlapping]}>
          <FText style={[styles.count, isSmall && Fonts.type.bold12]}>{`+${sizeItems}`}</FText>
        </View>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row'},
  frame: {
    borderWidth: RIM,
    borderColor: theme.control,
    overflow: 'hidden',
    backgroundColor: theme.control,
  },
  overlapping: {marginLeft: -12},
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.cardSecondary,
  },
  count: {...Fonts.type.bold14, color: theme.isDarkMode ? Colors.white : Colors.grey38},
}));
