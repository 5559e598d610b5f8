/*
 * Shows a review card in its published, moderated, declined and unrated states. `show` merges the
 * overrides of a variant into a shared sample review, so a variant states just what differs from a
 * published one. The user in the mock store has the same id as the review's `userId`, so the card
 * is rendered for the review's own author.
 */
import type {ItemReview} from 'App/api/records/review';
import {UserReview} from 'App/components/reviews/UserReview';
import {Constants} from 'App/config/Constants';
import {getPicture} from 'App/fixtures/shop/pictures';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'UserReview',
  args: storyStyles.marginHorizontal,
  decorators: withStore({user: {user: {id: 345468, name: 'Анна Соколова'}}}),
} satisfies StoryFile;

const {declined, moderate, success} = Constants.reviewStatusTypes;

/**
 * The overrides are spread last, so they win over the sample. The merge is shallow: an override of
 * `item` would replace the whole object, so it would have to bring its own `id`, `sid`, `name` and
 * `photoUrl`.
 */
const show = (review: Partial<ItemReview>) => () => (
  <UserReview
    review={{
      id: 13752,
      item: {
        id: 29455,
        sid: 302945,
        name: 'Ножницы портновские «Ателье», 26 см',
        photoUrl: getPicture('scissors'),
      },
      ratingId: 4,
      message: 'Режут чисто, в руке лежат удобно. Чехла в комплекте нет.',
      createdAt: '2017-11-21 10:25:09+05',
      userId: 345468,
      userName: 'Анна Соколова',
      itemCommentStatusId: success,
      itemCommentStatus: 'Опубликован',
      ...review,
    }}
  />
);

export const Published = show({
  messageReply: 'Спасибо за отзыв! Чехол можно заказать отдельно.',
});
export const Moderated = show({
  isAnonymously: true,
  itemCommentStatusId: moderate,
  itemCommentStatus: 'На модерации',
});
export const Declined = show({
  itemCommentStatusId: declined,
  itemCommentStatus: 'Отклонен',
  moderatorComment: 'Отзыв не относится к опыту использования товара.',
});
/**
 * `ratingId` stays 4 here, since just the flag is overridden.
 */
export const NotRated = show({notRated: true});
