/*
 * Shows one review with its author and date, the reviewed item, the texts, the photos and a button
 * to edit it. The verdict is produced twice from the same fields: as stars and a status to look
 * at, and as one string handed to the item row for screen readers. Both use the same check for the
 * status, so they agree on when it appears. Optional parts are left out if their data is empty.
 */
import type {ItemReview} from 'App/api/records/review';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {Constants} from 'App/config/Constants';
import {formatDate, parseDate} from 'App/helpers/dates/dates';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectUser} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {ReviewedItem} from './ReviewedItem';
import {ReviewPhotos} from './ReviewPhotos';
import {ReviewStatus} from './ReviewStatus';
import {ReviewText} from './ReviewText';
import {StarRating} from './StarRating';
import {useReviewActions} from './useReviewActions';

/**
 * Two of these ids matter here: `notRated` hides the status, and `declined` adds the moderator's
 * comment.
 */
const STATUSES = Constants.reviewStatusTypes;
const MORE = 'Показать полностью';
const NOT_RATED = 'Не влияет на рейтинг';

/**
 * Line with the author and the date. Either part can be missing: empty values are filtered out
 * before joining, so no stray comma remains.
 */
const Header = ({review}: {review: ItemReview}) => {
  const styles = useStyles();
  const user = useAppSelector(selectUser);
  // The user's own review takes the name from the store instead of the one saved in the review, so
  // it follows changes of the profile. An anonymous review ignores this value below.
  const author = review.userId === user?.id ? user?.name : review.userName;
  const date = parseDate(review.createdAt);
  return (
    <FText style={styles.small}>
      {[review.isAnonymously ? 'Анонимно' : author, date && formatDate(date, 'D MMMM YYYY')]
        .filter(Boolean)
        .join(', ')}
    </FText>
  );
};

/** Whether to show the status. "Not rated" would repeat the text beside it. */
const hasStatus = ({itemCommentStatusId}: ItemReview) => itemCommentStatusId !== STATUSES.notRated;

/**
 * Visible form of the verdict. Stars and the "not rated" text exclude each other, while the status
 * is decided separately and can stand beside either. Keep it in step with `describeVerdict`.
 */
const Verdict = ({review}: {review: ItemReview}) => {
  const {notRated, ratingId} = review;
  const styles = useStyles();
  return (
    <View style={styles.verdict}>
      {notRated ? (
        <FText style={styles.small}>{NOT_RATED}</FText>
      ) : (
        <StarRating average={ratingId} starSize={14} />
      )}
      {hasStatus(review) && <ReviewStatus review={review} />}
    </View>
  );
};

/** Returns the rating and the moderation status as text, for screen readers. */
const describeVerdict = (review: ItemReview) => {
  const {notRated, ratingId, itemCommentStatus} = review;
  // `!!` turns a rating of 0 or a missing one into `false`, which the filter below drops. A rating
  // of 4 without a status gives "оценка 4", and with a status its text follows after a comma.
  const rating = notRated ? NOT_RATED : !!ratingId && `оценка ${ratingId}`;
  const status = hasStatus(review) && itemCommentStatus;
  return [rating, status].filter(Boolean).join(', ');
};

/** Review in the list of the user's own reviews. */
export const UserReview = ({review}: {review: ItemReview}) => {
  const {id, item, photos, messageReply, moderatorComment} = review;
  const styles = useStyles();
  // The page type is only read by `react`, so it has no effect on `edit`.
  const {edit} = useReviewActions('profile_my_reviews');
  return (
    <View style={styles.review} testID={`userReview-${id}`}>
      <Header review={review} />
      <ReviewedItem item={item} summary={describeVerdict(review)} testID={`userReviewItem-${id}`}>
        <Verdict review={review} />
      </ReviewedItem>
      {!!review.message && (
        <ReviewText text={review.message} itemSid={item?.sid} actionName={MORE} />
      )}
      {!!photos?.length && (
        <ReviewPhotos photos={photos} size={64} testID={`userReviewCarousel-${id}`} />
      )}
      {!!messageReply && (
        <View style={styles.reply}>
          <FText style={styles.replier}>Ответ Тавимарт</FText>
          <ReviewText text={messageReply} itemSid={item?.sid} actionName={MORE} />
        </View>
      )}
      {review.itemCommentStatusId === STATUSES.declined && <Notice text={moderatorComment} />}
      <TouchableRow title="Редактировать" onPress={() => edit(review)} testID="edit" />
    </View>
  );
};

const useStyles = themed(theme => ({
  review: {gap: 12, paddingVertical: 20},
  small: {...Fonts.type.base12, color: theme.textMuted},
  verdict: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12},
  reply: {gap: 4},
  replier: {...Fonts.type.bold14, color: theme.text},
}));
