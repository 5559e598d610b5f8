import {Dimensions} from 'react-native';
import {changeSubtitleBlocks, pluralize, setSubtitle} from './plurals';

const setWindowWidth = (width: number) =>
  jest.spyOn(Dimensions, 'get').mockReturnValue({width, height: 800, scale: 1, fontScale: 1});

test.each([
  ['товар', [1, 21, 101, 1.9, '1 шт', -1]],
  ['товара', [2, 3, 4, 22]],
  ['товаров', [0, 5, 11, 12, 14, 111, 112, 'нет', undefined]],
])('the Russian plural form "%s" is used for the counts %j', (form, counts) => {
  const forms = counts.map(count => pluralize(count, 'товар', 'товара', 'товаров'));
  expect(new Set(forms)).toEqual(new Set([form]));
});

test("a list's subtitle shows the number of entries, or another text if there are none", () => {
  const questions = {one: 'вопрос', two: 'вопроса', five: 'вопросов', emptyText: 'Нет вопросов'};
  expect(setSubtitle(null, 5432)).toBe('5\u2009432 товара');
  expect(setSubtitle(questions, 0, 1)).toBe('1 вопрос');
  expect(setSubtitle(questions, 0)).toBe('Нет вопросов');
  expect(setSubtitle(null, 0)).toBeUndefined();
});

test('the subtitle of a very long list shows the maximum count, with “более” if the window is wide enough', () => {
  setWindowWidth(360);
  expect(setSubtitle(null, 25000)).toBe('10 000 товаров');
  setWindowWidth(361);
  expect(setSubtitle(null, 10000)).toBe('более 10 000 товаров');
});

test.each([
  ['12 товаров', 1, '11 товаров'],
  ['5\u2009432 товара', 2, '5\u2009430 товаров'],
  ['10 000 товаров', 3, '10 000 товаров'],
  ['3 товара', 3, undefined],
  ['3 товара', 5, undefined],
  ['Товары', 3, 'Товары'],
])('the subtitle "%s" minus %i deleted items becomes %p', (subtitle, deleted, expected) => {
  expect(changeSubtitleBlocks(subtitle, deleted)).toBe(expected);
});
