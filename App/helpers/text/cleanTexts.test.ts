import {getViewedCounterText, htmlTransform, removeSymbolsLeaveSpacesInText} from './cleanTexts';

test.each([
  ['Цена 5 руб.', '<span>Цена 5 ₽</span>'],
  ['<p>\r\n\tРост,\t&laquo;м&raquo;  2\r\n</p>', '<p>Рост,«м» 2</p>'],
  ['<img src="//a/b">', '<img src="https://a/b">'],
  ['<img src=//a/b>', '<img src=https://a/b>'],
  ['<p>м<sup>2</sup></p>', '<p>м<sup>2 </sup></p>'],
  [undefined, ''],
])('prepares %j', (html, expected) => expect(htmlTransform(html)).toBe(expected));

test('numbers stay apart, whatever stands between them', () =>
  expect(removeSymbolsLeaveSpacesInText('17,25; 3-1\n42')).toBe('17 25  31\n42'));

test('keeps numbers with their words', () =>
  expect(getViewedCounterText('1 2 человека смотрят')).toBe('1\u00A02\u00A0человека смотрят'));
