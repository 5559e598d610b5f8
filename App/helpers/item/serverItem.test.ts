import {isForAdults} from './ageLimit';
import {getItemPhoto} from './photos';
import {getItemRating} from './ratings';

test('reads the rating of an item in the formats of all services', () => {
  const rating = {average: 4.8, reviewsCount: 21};
  expect(getItemRating({averageRating: 4.8, commentsCount: 21})).toEqual(rating);
  expect(getItemRating({mean_rating: 4.7916666666667, comments_count: 21})).toEqual(rating);
  expect(getItemRating({rating: {value: 4.8, reviewsCount: 21}})).toEqual(rating);
  expect(getItemRating({})).toEqual({average: 0, reviewsCount: 0});
});

test('reads the photo of an item in the formats of all services', () => {
  expect(getItemPhoto({image: 'a.jpg'})).toBe('a.jpg');
  expect(getItemPhoto({photos: ['a.jpg', 'b.jpg']})).toBe('a.jpg');
  expect(getItemPhoto({img_url: 'https://a/140.jpg?v=140'})).toBe('https://a/400.jpg?v=140');
  expect(getItemPhoto({photos: [{url_part: 'https://a/0/'}]})).toBe('https://a/0/700.jpg');
  expect(getItemPhoto({photos: [{url_part: 'https://a/0/700.jpg'}]})).toBe('https://a/0/700.jpg');
});

test('reads the age limit of an item in the formats of all services', () =>
  expect([{isAdult: true}, {is_protected: true}, {}].map(isForAdults)).toEqual([
    true,
    true,
    false,
  ]));
