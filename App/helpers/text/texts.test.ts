import {getDescriptionItem} from 'App/helpers/item/itemDescription';
import {toBase64} from './base64';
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
  expect(getDescriptionItem({country: {name: 'Россия'}})).toBe('Россия; ');
});

test('codes any text in Base64', () => {
  expect(toBase64('Привет 🎁')).toBe('0J/RgNC40LLQtdGCIPCfjoE=');
});
