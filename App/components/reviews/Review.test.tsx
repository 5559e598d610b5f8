import type {ItemReview} from 'App/api/records/review';
import {renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Review} from './Review';
import {StarRating} from './StarRating';

const REVIEW: ItemReview = {
  id: 5,
  item: {id: 7, sid: 70},
  ratingId: 4,
  userName: 'Игорь',
  itemCommentStatusId: 4,
  itemCommentStatus: 'Отклонён',
  moderatorComment: 'Не о товаре',
  modifier_info: {text: 'Цвет: синий'},
  hasItemPurchased: true,
};

type Options = {review?: Partial<ItemReview>; isOwn?: boolean; itemId?: number};
const renderReview = ({review, isOwn, itemId = 7}: Options = {}) => {
  const calls = {onReact: jest.fn(), onEdit: jest.fn()};
  return {
    ...calls,
    ...renderInApp(
      <Review review={{...REVIEW, ...review}} isOwn={isOwn} itemId={itemId} {...calls} />,
    ),
  };
};
const OWN = ['Ваш отзыв', 'Отклонён', 'Не о товаре', 'Редактировать'];
const OTHERS = ['Игорь', 'Автор отзыва купил этот товар.'];

test.each([
  {
    name: 'another user’s review shows its author, but not its status',
    isOwn: false,
    shown: OTHERS,
    hidden: OWN,
  },
  {
    name: 'the user’s own review shows its status and can be edited',
    isOwn: true,
    shown: OWN,
    hidden: OTHERS,
  },
  {
    name: 'the user’s own anonymous review shows that it doesn’t affect the rating',
    isOwn: true,
    review: {isAnonymously: true, notRated: true},
    shown: ['Аноним', 'Не влияет на рейтинг', 'Редактировать'],
    hidden: ['Ваш отзыв', 'Отклонён'],
  },
])('$name', ({isOwn, review, shown, hidden}) => {
  renderReview({review, isOwn});
  expect(shown.filter(text => !screen.queryByText(text))).toEqual([]);
  expect(hidden.filter(text => screen.queryByText(text))).toEqual([]);
  expect(!!screen.queryByTestId('likeDislikeRow-5')).toBe(!isOwn);
});

test('while a like for a review is being saved, pressing "dislike" does nothing', () => {
  const {onReact, dispatch} = renderReview();
  fireEvent.press(screen.getByTestId('like'));
  expect(onReact).toHaveBeenCalledWith(REVIEW, true);
  act(() => {
    dispatch(catalogActions.processReviewReactionRequest({reviewId: 5, isLike: true}));
  });
  fireEvent.press(screen.getByTestId('dislike'));
  expect(onReact).toHaveBeenCalledTimes(1);
});

test('pressing the item variant in a review opens the page of this variant, unless that page is already open', () => {
  const push = jest.fn();
  setInstance({push} as never);
  renderReview();
  fireEvent.press(screen.getByText('Цвет: синий'));
  expect(push).not.toHaveBeenCalled();
  screen.unmount();
  renderReview({itemId: 8});
  fireEvent.press(screen.getByText('Цвет: синий'));
  expect(push).toHaveBeenCalledWith('ItemView', {itemId: 7, itemSid: 70});
  setInstance(undefined);
});

test('a rating of 3.2 fills three stars', () => {
  renderInApp(<StarRating average={3.2} onPress={jest.fn()} />);
  expect(screen.getAllByTestId(/star-\d-true/)).toHaveLength(3);
});

test('pressing the second star selects a rating of 2', () => {
  const onPress = jest.fn();
  renderInApp(<StarRating average={3.2} onPress={onPress} />);
  fireEvent.press(screen.getByLabelText('Рейтинг товара 2 звезды'));
  expect(onPress.mock.calls).toEqual([[2]]);
});
