import {getHashFromReview, getLinkInString} from './textLinks';

const text = (value: string) => ({text: value, isLink: false});
const link = (value: string, address = value) => ({text: value, isLink: true, link: address});

test.each([
  [
    'an address that appears twice becomes two links',
    '~ https://a.ru/b и https://a.ru/b',
    [text('~ '), link('https://a.ru/b'), text(' и '), link('https://a.ru/b')],
  ],
  [
    'an email address becomes a link, without the full stop after it',
    'Пишите: ivan.petrov@site.ru.',
    [text('Пишите: '), link('ivan.petrov@site.ru', 'mailto:ivan.petrov@site.ru'), text('.')],
  ],
  [
    'an address without a protocol becomes a link',
    'WWW.site.ru/a?b=1',
    [link('WWW.site.ru/a?b=1', 'https://WWW.site.ru/a?b=1')],
  ],
  [
    "brackets and quotes around an address aren't part of the link",
    'Правила (https://a.ru/b/), «https://a.ru/c»!',
    [text('Правила ('), link('https://a.ru/b/'), text('), «'), link('https://a.ru/c'), text('»!')],
  ],
  [
    'brackets inside an address are part of the link',
    'https://a.ru/b_(c)?',
    [link('https://a.ru/b_(c)'), text('?')],
  ],
  [
    'the name of a standard with a colon is no link',
    'Сертификат ISO9001:2015',
    [text('Сертификат ISO9001:2015')],
  ],
  [
    'an HTML link becomes a link without its tags',
    '<a href=\'/rules/\' target="_blank"><b>Условия</b></a>.',
    [link('Условия', '/rules/'), text('.')],
  ],
  [
    'sizes and times with a colon are no links',
    'Размер 100:200, в 12:30',
    [text('Размер 100:200, в 12:30')],
  ],
  ['there are no links if it is empty', '', []],
  ['there are no links if it is missing', undefined, []],
])('in a text, %s', (_, source, expected) => expect(getLinkInString(source)).toEqual(expected));

test('a link in a review is a hashtag only if it starts with "#" and has no line break', () => {
  expect(getHashFromReview('#size')).toBe('size');
  expect(getHashFromReview('# a\nb')).toBeNull();
  expect(getHashFromReview('size#1')).toBeNull();
});
