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
  ['<p class="a">5 < 6</p><>', removeHtmlTags, '5 < 6<>'],
  ['ширина <50, высота >20<br/>', removeHtmlTags, 'ширина <50, высота >20'],
  [null, removeHtmlTags, ''],
  ['<!--noindex--><b>a</b><!--/noindex--></noindex>', removeNoindexTag, '<b>a</b>'],
  ['Нет.{to_catalog}{a}текст{b}', messageWithoutBraces, 'Нет. Вернитесь в каталогтекст'],
  [' a\r\nb  c ', removeLineBreaksFromString, 'ab c'],
  ['ЩУКИН-Ёжиков Цирк', transliterate, 'Schukin-Yozhikov Czirk'],
  ['Объём хлеб', transliterate, 'Ob`yom Khleb'],
])('converts %p with %p', (text, clean, expected) => {
  expect(clean(text)).toBe(expected);
});

test('recognises a text that begins with an emoji', () => {
  expect(['© 2025', '❤️', '🎁 подарок'].every(isEmoji)).toBe(true);
  expect(['', 'A', '\u3299', '\u{1f64f}'].some(isEmoji)).toBe(false);
});

test('finds entries by part of their number, and splits the number around it', () => {
  const entries = [{id: 5, sid: 3500140}, {id: 5, sid: 99}, {sid: 1}];
  expect(getSplitedTextInObject(entries, '001', 'sid')).toEqual([
    {...entries[0], textArray: ['35', '001', '40']},
  ]);
  expect(getSplitedTextInObject(entries, '5').map(({textArray}) => textArray)).toEqual([
    ['', '5'],
    ['', '5'],
  ]);
});

test('describes an item with the available fields', () => {
  const item = {trademark: {name: 'Ромашка'}, size: '20 см', stuff: 'хлопок'};
  expect(getDescriptionItem(item)).toBe('Ромашка; 20 см; хлопок.');
  expect(getDescriptionItem({country: {name: 'Россия'}})).toBe('Россия; ');
});

test('encodes and decodes any text as Base64', () => {
  const {btoa, atob, btoaAscii, atobAscii} = Base64;
  expect(btoa('Привет 🎁')).toBe('0J/RgNC40LLQtdGCIPCfjoE=');
  expect(atob('0J/RgNC40LLQtdGCIPCfjoE=')).toBe('Привет 🎁');
  expect([btoaAscii('Яé?'), atobAscii('6T8=')]).toEqual(['6T8=', 'é?']);
  expect(() => btoaAscii('ё')).toThrow('outside of the Latin1 range');
  expect(() => atobAscii('6T8aa')).toThrow('not correctly encoded');
  expect(() => atob('6T8=')).toThrow();
});
