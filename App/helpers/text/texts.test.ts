import {getDescriptionItem} from 'App/helpers/item/itemDescription';
import {Base64} from './base64';
import {getSplitedTextInObject} from './searchMatches';
import {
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
])('cleans %p', (text, clean, expected) => {
  expect(clean(text)).toBe(expected);
});

test('tells emoji by the first character', () => {
  expect(['© 2025', '❤️', '🎁 подарок'].every(isEmoji)).toBe(true);
  expect(['', 'A', '\u3299', '\u{1f64f}'].some(isEmoji)).toBe(false);
});

test('describes an item with the fields that it has', () => {
  const item = {trademark: {name: 'Ромашка'}, size: '20 см', stuff: 'хлопок'};
  expect(getDescriptionItem(item)).toBe('Ромашка; 20 см; хлопок.');
  expect(getDescriptionItem({country: {name: 'Россия'}}, '!')).toBe('Россия; ');
});

test('cuts the found part out of ids', () => {
  const items = [{id: 12345, sid: 7}, {id: 234, sid: 8}, {id: 9}];
  expect(getSplitedTextInObject(items, '234')).toEqual([
    {id: 12345, sid: 7, textArray: ['1', '234', '5']},
    {id: 234, sid: 8, textArray: ['', '234']},
  ]);
  expect(getSplitedTextInObject(items, '8', 1)).toHaveLength(1);
});

test('codes any text in Base64, and Latin text byte by byte', () => {
  expect(Base64.btoa('Привет 🎁')).toBe('0J/RgNC40LLQtdGCIPCfjoE=');
  expect(Base64.atob('0J/RgNC40LLQtdGCIPCfjoE=')).toBe('Привет 🎁');
  expect(() => Base64.atob('/w==')).toThrow();

  expect(Base64.btoaAscii('Приaétчто')).toBe('Yel0');
  expect(Base64.atobAscii('Y e l0==')).toBe('aét');
  expect(() => Base64.btoaAscii('ё')).toThrow('outside of the Latin1 range');
  expect(() => Base64.atobAscii('YWJjZ')).toThrow('not correctly encoded');
});
