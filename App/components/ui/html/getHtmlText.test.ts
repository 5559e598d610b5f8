import {getHtmlText} from './getHtmlText';

test.each([
  ['<p>Первый абзац</p><p>Второй</p>', 'Первый абзац\nВторой'],
  ['Вес:&nbsp;2&thinsp;кг &amp; 5&lt;7 &#8381;', 'Вес:\u00a02\u2009кг & 5<7 ₽'],
  ['<ul>\n <li><b>Раз</b>,\n два</li><li>три</li></ul>', 'Раз, два\nтри'],
  ['строка<br>другая<script>alert(1)</script>', 'строка\nдругая'],
  ['', ''],
  [undefined, ''],
])('the visible text of %j is %j', (html, text) => {
  expect(getHtmlText(html)).toBe(text);
});
