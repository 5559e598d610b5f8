import {getHtmlText} from './getHtmlText';

test.each([
  ['paragraphs become lines', '<p>Первый абзац</p><p>Второй</p>', 'Первый абзац\nВторой'],
  [
    'entities become characters',
    'Вес:&nbsp;2&thinsp;кг &amp; 5&lt;7 &#8381;',
    'Вес:\u00a02\u2009кг & 5<7 ₽',
  ],
  [
    'each list item becomes one line',
    '<ul>\n <li><b>Раз</b>,\n два</li><li>три</li></ul>',
    'Раз, два\nтри',
  ],
  [
    'line breaks stay and scripts disappear',
    'строка<br>другая<script>alert(1)</script>',
    'строка\nдругая',
  ],
  ['an empty string stays empty', '', ''],
  ['undefined becomes an empty string', undefined, ''],
])('when HTML is converted to plain text, %s', (_rule, html, text) => {
  expect(getHtmlText(html)).toBe(text);
});
