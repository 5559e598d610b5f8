/*
 * Shows Review as its author sees it in several moderation states, and as other users see it with
 * names, reactions, photos and a reply. The stories pass their differences to show, which lays
 * them over a published default review.
 */
import type {ItemReview} from 'App/api/records/review';
import {Review} from 'App/components/reviews/Review';
import {Constants} from 'App/config/Constants';
import {action} from '../helpers/action';
import {reviewPhotos} from '../helpers/reviewSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Review', args: storyStyles.reviewDecoration} satisfies StoryFile;

const {moderate, success, declined, notRated} = Constants.reviewStatusTypes;
const SHORT = 'Наклейка криво напечатана, не соответствует ГОСТ';
const LONG =
  'Пришла кружка со сколом, написала в чат. Ответили через минуту, попросили фото и сразу предложили обмен. Курьер привёз новую на следующий день, но забыл забрать старую, и я ещё неделю объясняла по телефону, что вернуть её некому. В итоге разобрались, деньги за доставку вернули. Кружка хорошая, тепло держит долго, а вот обмен мог бы быть и попроще.';

/**
 * review is spread last, so a story can override any default. The moderator comment is among the
 * defaults and is passed for published reviews too, which leaves the decision to display it to
 * Review.
 */
const show = (review: Partial<ItemReview>, isOwn?: boolean) => () => (
  <Review
    review={{
      id: 13752,
      item: {id: 29455, sid: 302945},
      ratingId: 2,
      message: SHORT,
      itemCommentStatusId: success,
      itemCommentStatus: 'Отзыв опубликован',
      createdAt: '2017-11-21 10:25:09+05',
      userName: 'Ирина Ковалёва',
      moderatorComment:
        'Ваш отзыв не прошёл модерацию, потому что не относится к реальному опыту использования данного товара.',
      ...review,
    }}
    itemId={29455}
    isOwn={isOwn}
    onReact={action('onReact')}
    onEdit={action('onEdit')}
  />
);

export const RegularShort = show({}, true);
export const RegularShortDark = RegularShort;
export const RegularLong = show({message: LONG}, true);
export const RegularLongDark = RegularLong;
/**
 * The status id and its label are separate fields, so both have to be changed together.
 */
export const Declined = show(
  {itemCommentStatusId: declined, itemCommentStatus: 'Отзыв отклонён'},
  true,
);
export const DeclinedDark = Declined;
export const Moderate = show(
  {itemCommentStatusId: moderate, itemCommentStatus: 'Отзыв на модерации...'},
  true,
);
export const ModerateDark = Moderate;
/**
 * Sets the status id and the separate notRated flag.
 */
export const NotRated = show({itemCommentStatusId: notRated, notRated: true}, true);
export const NotRatedDark = NotRated;
/**
 * From here on isOwn is left out, so the component gets undefined for it.
 */
export const Anonymous = show({isAnonymously: true});
export const AnonymousDark = Anonymous;
export const ByUser = show({message: LONG, likes: 12, dislikes: 1, hasItemPurchased: true});
export const ByUserDark = ByUser;
/**
 * The spread is shallow, so item replaces the default object whole: its id is 29456 and sid is
 * gone, while the itemId prop stays 29455. Up to six photos are mapped from src to file_path_url,
 * the field name used in the review.
 */
export const WithPhotosAndReply = show({
  photos: reviewPhotos.slice(0, 6).map(({id, src}) => ({id, file_path_url: src})),
  messageReply: 'Спасибо! Передали ваше замечание отделу качества.',
  modifiers_info: {modifiers: ['Цвет: красный', 'Размер: L']},
  item: {id: 29456},
  likes: 3,
  dislikes: 0,
  userReaction: {id: 1, is_like: true},
});
