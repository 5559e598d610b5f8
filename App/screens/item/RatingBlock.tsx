import {Star} from 'App/components/icons';
import {EllipseImages} from 'App/components/reviews/EllipseImages';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {pluralize} from 'App/helpers/text/plurals';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectOnlyPhotosReviews} from 'App/store/catalog/reviews';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {ItemViewRow} from './ItemViewRow';

type RatingBlockProps = {
  itemId: number;
  itemSid?: number;
  /** 0 if nobody has rated the item. */
  meanRating: number;
  commentsCount: number;
  onCreateReview: () => void;
  onOpenReviews: () => void;
};

export const RatingBlock = (props: RatingBlockProps) => {
  const {itemId, itemSid, meanRating, commentsCount} = props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const rights = useAppSelector(({catalog}) => catalog.itemOrdered[itemSid ?? '']);
  // A user who can edit their review has written one, even if it isn't counted yet.
  const hasOwnReview = !!rights?.canUserEditReview;
  const hasReviews = !!meanRating || hasOwnReview;

  if (!hasReviews) {
    const canWrite = !!rights?.userCanWriteReview;
    return (
      <ItemViewRow
        title={canWrite ? 'Написать отзыв' : 'Пока нет отзывов'}
        icon={<Star isFilled size={16} color={isDarkMode ? Colors.grey54 : Colors.grey12} />}
        isBold
        onPress={props.onCreateReview}
        disabled={!canWrite}
        testID="comments"
      />
    );
  }
  const count = commentsCount || (hasOwnReview ? 1 : 0);
  return (
    <View style={styles.card}>
      <TouchableOpacity
        style={styles.rating}
        onPress={props.onOpenReviews}
        accessibilityRole="button"
        testID="comments"
      >
        <View style={styles.mean}>
          <Star isFilled size={16} />
          <FText style={styles.value}>{meanRating || ''}</FText>
        </View>
        <FText style={styles.count} testID="commentsLabel">
          {`${setDecimalPoint(count, true)} ${pluralize(count, 'отзыв', 'отзыва', 'отзывов')}`}
        </FText>
      </TouchableOpacity>
      <ReviewsPhotos itemId={itemId} />
    </View>
  );
};

const SHOWN = 4;

const ReviewsPhotos = ({itemId}: {itemId: number}) => {
  const styles = useStyles();
  const photos = useAppSelector(state => selectOnlyPhotosReviews(state, itemId));
  if (!photos.length) {
    return null;
  }
  const hasMore = photos.length > SHOWN;
  // The last place shows the number of the remaining photos.
  const visibleCount = hasMore ? SHOWN - 1 : photos.length;
  return (
    <TouchableOpacity
      style={styles.photos}
      hitSlop={Metrics.hitSlopSize}
      onPress={() => getInstance()?.push('PhotosReviews', {itemId})}
      accessibilityRole="button"
      accessibilityLabel="Фото покупателей"
      testID="itemViewReviewsPhotos"
    >
      <EllipseImages
        images={photos.slice(0, visibleCount)}
        withAll={hasMore}
        sizeItems={photos.length - visibleCount}
        size={40}
      />
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  card: {
    ...ApplicationStyles.shadow,
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 8,
    marginHorizontal: LAYOUT_INDENT,
    borderRadius: 8,
    backgroundColor: theme.card,
  },
  rating: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
    padding: 12,
  },
  mean: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  value: {...Fonts.type.bold14, color: theme.isDarkMode ? Colors.amber : Colors.grey87},
  count: {...Fonts.type.bold14, color: theme.text},
  photos: {paddingRight: 12},
}));
