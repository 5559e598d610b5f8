import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemReview} from 'App/api/records/review';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {ExpandableText} from 'App/components/ui/text/ExpandableText';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {Constants} from 'App/config/Constants';
import {formatDate, readDate} from 'App/helpers/dates/dates';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getHashFromReview} from 'App/helpers/text/textLinks';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectUser} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {ReviewedItem} from './ReviewedItem';
import {ReviewPhotos} from './ReviewPhotos';
import {StarRating} from './StarRating';

const {declined, success} = Constants.reviewStatusTypes;

const Header = ({review}: {review: ItemReview}) => {
  const styles = getStyles(useIsDarkMode());
  const user = useAppSelector(selectUser);
  const author = review.userId === user?.id ? user?.name : review.userName;
  const date = readDate(review.createdAt);
  return (
    <FText style={styles.small}>
      {[review.isAnonymously ? 'Анонимно' : author, date && formatDate(date, 'D MMMM YYYY')]
        .filter(Boolean)
        .join(', ')}
    </FText>
  );
};

const Verdict = ({review}: {review: ItemReview}) => {
  const {itemCommentStatusId: status, notRated, ratingId} = review;
  const styles = getStyles(useIsDarkMode());
  return (
    <View style={styles.verdict}>
      {notRated ? (
        <FText style={styles.small}>Не влияет на рейтинг</FText>
      ) : (
        <StarRating average={ratingId} starSize={14} />
      )}
      <FText
        style={[
          styles.status,
          status === declined && styles.declined,
          status === success && styles.published,
        ]}
      >
        {review.itemCommentStatus}
      </FText>
    </View>
  );
};

/** What the user has written about an item, and what became of it. */
export const UserReview = ({review}: {review: ItemReview}) => {
  const {id, item, photos, messageReply, moderatorComment} = review;
  const styles = getStyles(useIsDarkMode());
  const reportLink = (text: string) => {
    const hash = getHashFromReview(text);
    if (hash && item?.sid) {
      IvuAnalytics.openUrlFromReview(item.sid, hash, getInstance()?.getCurrentRoute());
    }
  };
  const renderText = (text: string, onOpenUrl?: (text: string) => void) => (
    <ExpandableText
      key={text}
      numberOfLines={5}
      actionName="Показать полностью"
      textStyle={styles.text}
      isReview
      isForeign
      onOpenUrl={onOpenUrl}
    >
      {text}
    </ExpandableText>
  );
  return (
    <View style={styles.review} testID={`userReview-${id}`}>
      <Header review={review} />
      <ReviewedItem item={item} testID={`userReviewItem-${id}`}>
        <Verdict review={review} />
      </ReviewedItem>
      {!!review.message && renderText(review.message, reportLink)}
      {!!photos?.length && (
        <ReviewPhotos photos={photos} size={64} testID={`userReviewCarousel-${id}`} />
      )}
      {!!messageReply && (
        <View style={styles.reply}>
          <FText style={styles.replier}>Ответ Тавимарт</FText>
          {renderText(messageReply)}
        </View>
      )}
      {review.itemCommentStatusId === declined && <Notice text={moderatorComment} />}
      <TouchableRow
        title="Редактировать"
        onPress={() =>
          getInstance()?.push('CreateReview', {review, item, addTabProfileToClaim: true})
        }
        testID="edit"
      />
    </View>
  );
};

const getStyles = themed(isDarkMode => {
  const color = isDarkMode ? Colors.white : Colors.grey87;
  const secondary = isDarkMode ? Colors.darkSecondary : Colors.grey38;
  return {
    review: {gap: 12, paddingVertical: 20},
    small: {...Fonts.type.base12, color: secondary},
    verdict: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12},
    status: {...Fonts.type.base12, color: isDarkMode ? Colors.white : Colors.grey38},
    declined: {color: Colors.red},
    published: {color: Colors.teal},
    text: {...Fonts.type.base14, color},
    reply: {gap: 4},
    replier: {...Fonts.type.bold14, color},
  };
});
