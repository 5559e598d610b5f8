import {getHashFromReview, getLinkInString} from './textLinks';

const text = (value: string) => ({text: value, isLink: false});
const link = (value: string, address = value) => ({text: value, isLink: true, link: address});

test.each([
  [
    '~ https://a.ru/b и https://a.ru/b',
    [text('~ '), link('https://a.ru/b'), text(' и '), link('https://a.ru/b')],
  ],
  ['Пишите на help@site.ru', [text('Пишите на '), link('help@site.ru')]],
  ['WWW.site.ru/a?b=1', [link('WWW.site.ru/a?b=1')]],
  [
    '<a href=\'/rules/\' target="_blank"><b>Условия</b></a>.',
    [link('Условия', '/rules/'), text('.')],
  ],
  ['Размер 100:200, в 12:30', [text('Размер 100:200, в 12:30')]],
  ['', []],
  [undefined, []],
])('finds the links in %p', (source, expected) =>
  expect(getLinkInString(source)).toEqual(expected),
);

test('reads the anchor of a review', () => {
  expect(getHashFromReview('#size')).toBe('size');
  expect(getHashFromReview('# a\nb')).toBeNull();
  expect(getHashFromReview('size#1')).toBeNull();
});
