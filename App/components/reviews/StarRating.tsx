/*
 * Draws a row of five stars for a rating, either as a picture or as a set of radio buttons. The
 * presence of `onPress` alone decides which: without it, screen readers get one image with the
 * rating in its label. Both forms draw their stars with the same function. The component stores no
 * rating, so a pressed star only fills after the parent passes a new `average`.
 */
import {PropertyStar} from 'App/components/icons/signs';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {pluralize} from 'App/helpers/text/plurals';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';

type StarRatingProps = {
  average?: number;
  /** Called with the number of the pressed star, 1 to 5. If undefined, stars are read-only. */
  onPress?: (star: number) => void;
  /**
   * Tells screen readers what the user rates. Needed if the page has several ratings to choose.
   * Ignored if the stars are read-only.
   */
  label?: string;
  starSize?: number;
  starStyle?: StyleProp<ViewStyle>;
};

const STARS = [1, 2, 3, 4, 5];
const LAST = STARS.length;

export const StarRating = ({average = 0, onPress, starSize = 14, ...props}: StarRatingProps) => {
  const {starStyle, label = 'Оценка'} = props;
  const isDarkMode = useIsDarkMode();
  // A star is half filled if the average falls strictly between the previous number and its own.
  // With 3.5, stars 1 to 3 are filled, star 4 is half filled and star 5 is empty. There is no
  // rounding, so 4.1 also gives a half star.
  const renderStar = (star: number) => (
    <PropertyStar
      starSize={starSize}
      isDarkMode={isDarkMode}
      isFilled={star <= average}
      isHalf={star > average && star - 1 < average}
    />
  );
  const testID = `rating-${average}`;
  if (!onPress) {
    return (
      <View
        style={styles.stars}
        testID={testID}
        accessible
        role="img"
        accessibilityLabel={`Оценка ${average}`}
      >
        {STARS.map(star => (
          <View key={star} style={starStyle}>
            {renderStar(star)}
          </View>
        ))}
      </View>
    );
  }
  // In this form, `starStyle` skips the last star. A radio is checked only on an exact match, so
  // an average of 3.5 checks none.
  return (
    <View style={styles.stars} testID={testID} role="radiogroup" accessibilityLabel={label}>
      {STARS.map(star => (
        <TouchableOpacity
          key={star}
          style={[styles.input, star < LAST && starStyle]}
          onPress={() => onPress(star)}
          accessibilityRole="radio"
          aria-checked={star === average}
          accessibilityLabel={`Рейтинг товара ${star} ${pluralize(star, 'звезда', 'звезды', 'звезд')}`}
          testID={`star-${star}-${star <= average}`}
        >
          {renderStar(star)}
        </TouchableOpacity>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  stars: {flexDirection: 'row', alignItems: 'center', paddingVertical: 2.5},
  /** Larger touch area. */
  input: {paddingVertical: 8},
});
