import {Star} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {darken} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {pluralize} from 'App/helpers/text/plurals';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type RatingAndCommentsProps = {
  averageRating?: number | string;
  commentsCount?: number;
  /** Replaces the number of reviews. */
  comment?: string;
  isCard?: boolean;
  containerStyles?: StyleProp<ViewStyle>;
};

const getCountText = (count: number) =>
  `${setDecimalPoint(count)}${pluralize(count, 'отзыв', 'отзыва', 'отзывов')}`;

/** Average rating and number of reviews: "★ 4.8 24 отзыва". */
export const RatingAndComments = (props: RatingAndCommentsProps) => {
  const {averageRating, commentsCount, comment, isCard} = props;
  const isDark = useIsDarkMode();
  // Compare with 0 instead of checking for a positive number, because `Number` can't parse ratings
  // such as "4,8".
  const isRated = !!averageRating && Number(averageRating) !== 0;
  const text = comment || (commentsCount ? getCountText(commentsCount) : '');
  const isOnlyComment = !!comment && !isRated;
  return (
    <View
      style={[styles.line, props.containerStyles]}
      accessible
      role="img"
      accessibilityLabel={[isRated && `Оценка ${averageRating}`, text].filter(Boolean).join(', ')}
      testID="ratingAndComments"
    >
      {isRated && (
        <>
          <Star isFilled size={18} />
          <FText style={[styles.average, !isDark && styles.averageOnLight]}>{averageRating}</FText>
        </>
      )}
      {!!text && (
        <FText
          style={[
            styles.text,
            !isOnlyComment && styles.count,
            isCard && styles.cardCount,
            isDark && styles.dark,
          ]}
          numberOfLines={1}
        >
          {text}
        </FText>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', marginBottom: 8},
  average: {...Fonts.type.bold12, color: Colors.amber, marginLeft: 4},
  averageOnLight: {color: darken(Colors.amber)},
  text: {...Fonts.type.base12, color: Colors.grey38, flexShrink: 1},
  // Space between the rating and the number of reviews, so that "5" and "21 отзыв" don't look like
  // one number.
  count: {marginLeft: 8, color: Colors.grey54},
  cardCount: {color: Colors.grey38},
  dark: {color: Colors.darkSecondary},
});
