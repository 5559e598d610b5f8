import {PropertyStar} from 'App/components/icons/signs';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {pluralize} from 'App/helpers/text/plurals';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

type StarRatingProps = {
  average?: number;
  /** Gets the star that was pressed, 1 to 5. Without it the stars only show. */
  onPress?: (star: number) => void;
  starSize?: number;
  /** Around each star, such as the gap between them. */
  starStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** Stands behind the stars. */
  commentsCount?: number;
  textStyle?: StyleProp<TextStyle>;
};

const STARS = [1, 2, 3, 4, 5];
const LAST = STARS.length;

/** Five stars: what somebody thinks, or the way to say it. */
export const StarRating = ({average = 0, onPress, starSize = 14, ...props}: StarRatingProps) => {
  const isDarkMode = useIsDarkMode();
  const renderStar = (star: number) => (
    <PropertyStar
      starSize={starSize}
      isDarkMode={isDarkMode}
      isFilled={star <= average}
      isHalf={star > average && star - 1 < average}
    />
  );
  return (
    <View
      style={[styles.row, props.style]}
      testID={`rating-${average}`}
      {...(!onPress && {accessible: true, role: 'img', accessibilityLabel: `Оценка ${average}`})}
    >
      <View style={styles.stars}>
        {STARS.map(star =>
          onPress ? (
            <TouchableOpacity
              key={star}
              style={[styles.input, star < LAST && props.starStyle]}
              onPress={() => onPress(star)}
              accessibilityRole="radio"
              aria-checked={star === average}
              accessibilityLabel={`Рейтинг товара ${star} ${pluralize(star, 'звезда', 'звезды', 'звезд')}`}
              testID={`star-${star}-${star <= average}`}
            >
              {renderStar(star)}
            </TouchableOpacity>
          ) : (
            <View key={star} style={props.starStyle}>
              {renderStar(star)}
            </View>
          ),
        )}
      </View>
      {!!props.commentsCount && (
        <FText style={[styles.count, isDarkMode && styles.dark, props.textStyle]}>
          {` ${props.commentsCount}`}
        </FText>
      )}
    </View>
  );
};

const {isIOS, isTablet} = deviceConfig;

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  stars: {flexDirection: 'row', marginVertical: 2.5},
  /** Room for a finger. */
  input: {paddingVertical: 8},
  count: {
    ...(isTablet ? Fonts.type.base16 : Fonts.type.base12),
    marginLeft: 3,
    color: isIOS ? Colors.black54 : Colors.black38,
  },
  dark: {color: Colors.darkSecondary},
});
