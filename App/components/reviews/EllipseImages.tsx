import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type EllipseImagesProps = {
  images: readonly (string | undefined)[];
  /** A last tile tells how many more there are. */
  withAll?: boolean;
  /** That number. */
  sizeItems?: number;
  isSmall?: boolean;
};

/** Photos that overlap, in a row. */
export const EllipseImages = ({images, withAll, sizeItems, isSmall}: EllipseImagesProps) => {
  const styles = getStyles(useIsDarkMode());
  const size = isSmall ? 44 : 52;
  const picture = {width: size - 4, height: size - 4};
  const frame = {width: size, height: size, borderRadius: isSmall ? 16 : 19};
  return (
    <View style={styles.row}>
      {images.map((uri, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: two may show the same, and keep no state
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

const getStyles = themed(isDarkMode => ({
  row: {flexDirection: 'row'},
  frame: {
    borderWidth: 2,
    borderColor: isDarkMode ? Colors.grey76 : Colors.white,
    overflow: 'hidden',
    backgroundColor: isDarkMode ? Colors.grey76 : Colors.white,
  },
  overlapping: {marginLeft: -12},
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: isDarkMode ? Colors.grey66 : Colors.grey4,
  },
  count: {...Fonts.type.bold14, color: isDarkMode ? Colors.white : Colors.grey38},
}));
