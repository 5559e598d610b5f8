import {getHashFromReview, getLinkInString} from './textLinks';

const text = (value: string) => ({text: value, isLink: false});
const link = (value: string, address = value) => ({text: value, isLink: true, link: address});

test.each([
  [
    '~ https://a.ru/b и https://a.ru/b',
    [text('~ '), link('https://a.ru/b'), text(' и '), link('https://a.ru/b')],
  ],
  [
    'Пишите: ivan.petrov@site.ru.',
    [text('Пишите: '), link('ivan.petrov@site.ru', 'mailto:ivan.petrov@site.ru'), text('.')],
  ],
  ['WWW.site.ru/a?b=1', [link('WWW.site.ru/a?b=1', 'https://WWW.site.ru/a?b=1')]],
  [
    'Правила (https://a.ru/b/), «https://a.ru/c»!',
    [text('Правила ('), link('https://a.ru/b/'), text('), «'), link('https://a.ru/c'), text('»!')],
  ],
  ['https://a.ru/b_(c)?', [link('https://a.ru/b_(c)'), text('?')]],
  ['Сертификат ISO9001:2015', [text('Сертификат ISO9001:2015')]],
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

test('finds the tag of a review that consists only of a hashtag', () => {
  expect(getHashFromReview('#size')).toBe('size');
  expect(getHashFromReview('# a\nb')).toBeNull();
  expect(getHashFromReview('size#1')).toBeNull();
});
