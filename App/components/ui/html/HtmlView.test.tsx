import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {rootReducer} from 'App/store/rootReducer';
import {fireEvent, screen} from '@testing-library/react-native';
import {legacy_createStore as createStore} from 'redux';
import {HtmlView} from './HtmlView';

// Import the library before the tests, because the import takes longer than a test waits for a
// text.
beforeAll(() => import('./HtmlRenderer'));

const setup = (text: string) => {
  const store = createStore(rootReducer);
  const dispatch = jest.spyOn(store, 'dispatch');
  renderInApp(<HtmlView text={text} inView />, {store});
  return () => dispatch.mock.calls.map(([action]) => (action as {link?: string}).link);
};

test('a relative link in HTML keeps all of its text and opens a page of the website', async () => {
  const getOpened = setup('<p><a href=" /info/ "><b>Всё</b> о доставке</a></p>');
  expect(await screen.findByText('Всё')).toBeEnabled();
  fireEvent.press(screen.getByText('Всё'));
  fireEvent.press(screen.getByText(/о доставке/));
  expect(getOpened()).toEqual([`${Constants.domainName}/info/`, `${Constants.domainName}/info/`]);
});

test.each([
  ['<font color="red">Хрупкое</font>', ['Хрупкое']],
  ['<p>Беречь <nobr>от влаги</nobr></p>', [/Беречь/, 'от влаги']],
  ['<font><p>Первый</p><center>Второй</center></font>', ['Первый', 'Второй']],
  ['<details><summary>Вопрос</summary>Ответ</details>', ['Вопрос', 'Ответ']],
])('text inside unusual HTML tags is visible: %s', async (html, texts) => {
  setup(html);
  for (const text of texts) {
    expect(await screen.findByText(text)).toBeVisible();
  }
});

test.each([
  [
    'a font size of 0 in HTML is replaced, because it would crash the app on Android',
    'font-size:0',
    0.1,
  ],
  [
    'a font size of 0 between other styles in HTML is replaced',
    'color: red; FONT-SIZE: .0em; margin: 0',
    0.1,
  ],
  ['a small font size in HTML is kept', 'font-size:0.5rem', 7],
])('%s', async (_name, style, fontSize) => {
  setup(`<div style="${style}">Текст</div>`);
  expect(await screen.findByText('Текст')).toHaveStyle({fontSize});
});

test("a link to another app isn't treated as a page of the website", async () => {
  const getOpened = setup('<a href="viber://chat?number=5">Написать</a>');
  fireEvent.press(await screen.findByText('Написать'));
  expect(getOpened()).toEqual(['viber://chat?number=5']);
});
