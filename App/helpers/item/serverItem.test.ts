import {isForAdults} from './ageLimit';
import {getItemPhotoUrl} from './photos';
import {getItemRating} from './ratings';

test('the rating of an item is read from `averageRating`, `mean_rating` or `rating`', () => {
  const rating = {average: 4.8, reviewsCount: 21};
  expect(getItemRating({averageRating: 4.8, commentsCount: 21})).toEqual(rating);
  expect(getItemRating({mean_rating: 4.7916666666667, comments_count: 21})).toEqual(rating);
  expect(getItemRating({rating: {value: 4.8, reviewsCount: 21}})).toEqual(rating);
  expect(getItemRating({})).toEqual({average: 0, reviewsCount: 0});
});

test('the photo of an item is read from `image`, `img_url` or the first entry of `photos`', () => {
  expect(getItemPhotoUrl({image: 'a.jpg'})).toBe('a.jpg');
  expect(getItemPhotoUrl({photos: ['a.jpg', 'b.jpg']})).toBe('a.jpg');
  expect(getItemPhotoUrl({img_url: 'https://a/140.jpg?v=140'})).toBe('https://a/400.jpg?v=140');
  expect(getItemPhotoUrl({photos: [{url_part: 'https://a/0/'}]})).toBe('https://a/0/700.jpg');
  expect(getItemPhotoUrl({photos: [{url_part: 'https://a/0/700.jpg'}]})).toBe(
    'https://a/0/700.jpg',
  );
});

test('an item is for adults if the server marks it with `isAdult` or `is_protected`', () =>
  expect([{isAdult: true}, {is_protected: true}, {}].map(isForAdults)).toEqual([
    true,
    true,
    false,
  ]));
