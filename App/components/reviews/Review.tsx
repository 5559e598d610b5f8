import type {ItemReview} from 'App/api/records/review';
import {CheckmarkRound} from 'App/components/icons/signs';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {Constants} from 'App/config/Constants';
import {formatDate, parseDate} from 'App/helpers/dates/dates';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getAuthor} from 'App/helpers/item/reviews';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectIsReacting} from 'App/store/catalog/reactions';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {LikeAndDislikeRow} from './LikeAndDislikeRow';
import {ReviewPhotos} from './ReviewPhotos';
import {ReviewStatus} from './ReviewStatus';
import {ReviewText} from './ReviewText';
import {StarRating} from './StarRating';

type ReviewProps = {
  review: ItemReview;
  /** Item whose reviews are shown. The review may be about another variant of this item. */
  itemId?: number;
  isOwn?: boolean;
  onReact: (review: ItemReview, isLike: boolean) => void;
  onEdit?: (review: ItemReview) => void;
};

const {declined} = Constants.reviewStatusTypes;

/** Colour, size and other properties of the variant that the review is about. */
const Variants = ({review, itemId}: Pick<ReviewProps, 'review' | 'itemId'>) => {
  const {item, modifier_info, modifiers_info} = review;
  const styles = useStyles();
  // The server sends a list of properties or a single text.
  const properties = modifiers_info?.modifiers;
  const names = properties ?? (modifier_info?.text ? [modifier_info.text] : []);
  // Don't open the reviewed variant if the user is already on its page.
  const isOtherVariant = !!item?.id && item.id !== itemId;
  const open = () =>
    item?.id && getInstance()?.push('ItemView', {itemId: item.id, itemSid: item.sid});
  if (!names.length) {
    return null;
  }
  return (
    <TouchableOpacity
      style={styles.variants}
      onPress={open}
      disabled={!isOtherVariant}
      accessibilityRole={isOtherVariant ? 'link' : undefined}
    >
      {names.map(name => (
        <FText
          key={name}
          style={[styles.variant, isOtherVariant && styles.link]}
          numberOfLines={properties ? 1 : 2}
        >
          {name}
        </FText>
      ))}
    </TouchableOpacity>
  );
};

const Header = ({review, itemId, isOwn}: Pick<ReviewProps, 'review' | 'itemId' | 'isOwn'>) => {
  const {notRated} = review;
  const styles = useStyles();
  const date = parseDate(review.createdAt);
  return (
    <>
      <View style={styles.header}>
        {isOwn && !notRated && <ReviewStatus review={review} />}
        <FText style={styles.date}>{date && formatDate(date, 'D MMMM YYYY')}</FText>
      </View>
      {notRated ? (
        <FText style={styles.notRated}>Не влияет на рейтинг</FText>
      ) : (
        <StarRating average={review.ratingId} />
      )}
      <Variants review={review} itemId={itemId} />
      <FText style={styles.author}>
        {isOwn && !review.isAnonymously ? 'Ваш отзыв' : getAuthor(review)}
      </FText>
      {review.hasItemPurchased && !isOwn && (
        <View style={styles.bought}>
          <CheckmarkRound color={styles.boughtText.color} />
          <FText style={styles.boughtText}>Автор отзыва купил этот товар.</FText>
        </View>
      )}
    </>
  );
};

export const Review = ({review, itemId, isOwn, onReact, onEdit}: ReviewProps) => {
  const {id, message, photos, moderatorComment, messageReply, userReaction} = review;
  const styles = useStyles();
  const isReacting = useAppSelector(state => selectIsReacting(state, `review-${id}`));
  const itemSid = review.item?.sid;
  return (
    <View style={styles.review} testID={`reviewRow-${id}`}>
      <Header review={review} itemId={itemId} isOwn={isOwn} />
      {!!message && (
        <View testID="commentReview">
          <ReviewText text={message} itemSid={itemSid} />
        </View>
      )}
      {!!photos?.length && <ReviewPhotos photos={photos} testID="carouselReviewPhotos" />}
      {isOwn && review.itemCommentStatusId === declined && <Notice text={moderatorComment} />}
      {isOwn && onEdit && (
        <TouchableRow
          title="Редактировать"
          onPress={() => onEdit(review)}
          titleStyle={Fonts.type.bold14}
          testID="edit"
        />
      )}
      {!!messageReply && (
        <View style={styles.reply} testID={`reply-${id}`}>
          <FText style={styles.author}>Ответ Тавимарт</FText>
          <ReviewText text={messageReply} itemSid={itemSid} />
        </View>
      )}
      {!isOwn && (
        <LikeAndDislikeRow
          likes={review.likes}
          dislikes={review.dislikes}
          isLike={userReaction?.is_like}
          isDisabledButtons={isReacting}
          onPressLike={() => onReact(review, true)}
          onPressDislike={() => onReact(review, false)}
          style={styles.reactions}
          testID={`likeDislikeRow-${id}`}
        />
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  review: {gap: 8, paddingVertical: 20},
  header: {flexDirection: 'row', alignItems: 'center', columnGap: 12},
  date: {...Fonts.type.base12, marginLeft: 'auto', color: theme.textMuted},
  notRated: {...Fonts.type.bold12, color: theme.textMuted},
  variants: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 12,
    maxHeight: 80,
    overflow: 'hidden',
  },
  variant: {...Fonts.type.base12, color: theme.textMuted},
  link: {color: theme.accent},
  author: {...Fonts.type.bold14, color: theme.text},
  bought: {flexDirection: 'row', alignItems: 'center', columnGap: 6},
  boughtText: {...Fonts.type.base12, color: theme.positive},
  reply: {gap: 4, marginTop: 4},
  reactions: {justifyContent: 'flex-start', marginLeft: -4, marginTop: 4},
}));
