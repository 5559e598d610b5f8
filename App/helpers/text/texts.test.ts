import {getDescriptionItem} from 'App/helpers/item/itemDescription';
import {Base64} from './base64';
import {
  getSplitedTextInObject,
  isEmoji,
  messageWithoutBraces,
  removeHtmlTags,
  removeLineBreaksFromString,
  removeNoindexTag,
} from './texts';
import {transliterate} from './transliterate';

test.each([
  ['removes HTML tags', removeHtmlTags, '<p class="a">5 < 6</p><>', '5 < 6<>'],
  [
    'keeps angle brackets that aren’t HTML tags',
    removeHtmlTags,
    'ширина <50, высота >20<br/>',
    'ширина <50, высота >20',
  ],
  ['returns an empty string for a missing text', removeHtmlTags, null, ''],
  [
    'removes only "noindex" tags',
    removeNoindexTag,
    '<!--noindex--><b>a</b><!--/noindex--></noindex>',
    '<b>a</b>',
  ],
  [
    'replaces the placeholder "{to_catalog}" with a text and removes all other placeholders',
    messageWithoutBraces,
    'Нет.{to_catalog}{a}текст{b}',
    'Нет. Вернитесь в каталогтекст',
  ],
  ['removes line breaks and double spaces', removeLineBreaksFromString, ' a\r\nb  c ', 'ab c'],
  ['transliterates a name', transliterate, 'ЩУКИН-Ёжиков Цирк', 'Schukin-Yozhikov Czirk'],
  ['transliterates hard and soft signs', transliterate, 'Объём хлеб', 'Ob`yom Khleb'],
])('%s', (_, convert, text, expected) => {
  expect(convert(text)).toBe(expected);
});

test('recognises a text that begins with an emoji', () => {
  expect(['© 2025', '❤️', '🎁 подарок'].every(isEmoji)).toBe(true);
  expect(['', 'A', '\u3299', '\u{1f64f}'].some(isEmoji)).toBe(false);
});

test('a search finds entries by a part of their number, and splits the number around that part', () => {
  const entries = [{id: 5, sid: 3500140}, {id: 5, sid: 99}, {sid: 1}];
  expect(getSplitedTextInObject(entries, '001', 'sid')).toEqual([
    {...entries[0], textArray: ['35', '001', '40']},
  ]);
  expect(getSplitedTextInObject(entries, '5').map(({textArray}) => textArray)).toEqual([
    ['', '5'],
    ['', '5'],
  ]);
});

test('the description of an item lists only the fields that the item has', () => {
  const item = {trademark: {name: 'Ромашка'}, size: '20 см', stuff: 'хлопок'};
  expect(getDescriptionItem(item)).toBe('Ромашка; 20 см; хлопок.');
  expect(getDescriptionItem({country: {name: 'Россия'}})).toBe('Россия; ');
});

test('Base64 encodes and decodes any text, and throws if the input is invalid', () => {
  const {btoa, atob, btoaAscii, atobAscii} = Base64;
  expect(btoa('Привет 🎁')).toBe('0J/RgNC40LLQtdGCIPCfjoE=');
  expect(atob('0J/RgNC40LLQtdGCIPCfjoE=')).toBe('Привет 🎁');
  expect([btoaAscii('Яé?'), atobAscii('6T8=')]).toEqual(['6T8=', 'é?']);
  expect(() => btoaAscii('ё')).toThrow('outside of the Latin1 range');
  expect(() => atobAscii('6T8aa')).toThrow('not correctly encoded');
  expect(() => atob('6T8=')).toThrow();
});
