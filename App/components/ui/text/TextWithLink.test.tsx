/*
 * Tests what happens when the user presses a link in a text, and how links written by other users
 * are shown. A store with a recording reducer reveals which actions a press dispatches, while a
 * spy on `Linking` reveals what leaves the app. The last test covers the icon of `Notice`, which
 * navigates through the shared navigation instance.
 */
import {StoreProvider} from 'App/components/StoreProvider';
import {setInstance} from 'App/navigation/navigationHandle';
import {copyText} from 'App/platform/clipboard';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Linking} from 'react-native';
import {legacy_createStore as createStore} from 'redux';
import {Notice} from './Notice';
import {TextWithLink} from './TextWithLink';

// Records the copied text without using the device's clipboard.
jest.mock('App/platform/clipboard', () => ({copyText: jest.fn(async () => true)}));

const ADDRESS = 'https://example.com/cart/';

/**
 * Renders the element and returns the list of actions dispatched afterwards. The reducer only
 * records actions and never changes the state.
 */
const setup = (element: React.ReactElement) => {
  const actions: {type: string; link?: string}[] = [];
  const store = createStore((state = {user: {}}, action: {type: string}) => {
    actions.push(action);
    return state;
  });
  render(<StoreProvider store={store}>{element}</StoreProvider>);
  // Drops the actions from creating the store and rendering. The array is emptied in place,
  // because the reducer keeps adding to this same array.
  actions.length = 0;
  return actions;
};

test('pressing a link in a text opens its page, and a long press copies the text of the link', async () => {
  const onOpenUrl = jest.fn();
  const text = `Смотрите <a href="${ADDRESS}">#корзину</a>.`;
  const actions = setup(<TextWithLink text={text} onOpenUrl={onOpenUrl} />);
  fireEvent.press(screen.getByText('#корзину'));
  expect(actions).toMatchObject([{type: 'OPEN_URL', link: ADDRESS}]);
  expect(onOpenUrl).toHaveBeenCalledWith('#корзину');

  // The copying is asynchronous, so `act` is awaited before the checks. The copied text lacks the
  // `#`, although `onOpenUrl` receives it.
  await act(async () => fireEvent(screen.getByText('#корзину'), 'longPress'));
  expect(copyText).toHaveBeenCalledWith('корзину');
  expect(actions.at(-1)).toMatchObject({type: 'SHOW_SNACKBAR'});
});

// `opens` is part of the test's name and also selects the expected result. In the address with
// `@`, the part before this sign is user information and the real host is `other.example`, so it
// must open outside the app.
test.each([
  {name: 'a link to the shop', link: 'https://tavimart.ru/catalog/', opens: 'inside the app'},
  {name: 'a relative link', link: '/catalog/', opens: 'inside the app'},
  {name: 'a link to another website', link: 'https://other.example/?a=1', opens: 'outside the app'},
  {
    name: 'a link that only looks like the shop',
    link: 'https://tavimart.ru@other.example/',
    opens: 'outside the app',
  },
  {name: 'a phone number', link: 'tel:+78000000000', opens: 'outside the app'},
  {name: 'a link to a messenger', link: 'viber://chat?number=5', opens: 'nothing'},
  {name: 'a link with a script', link: 'javascript:alert(1)', opens: 'nothing'},
])("$name in another user's text opens $opens", ({link, opens}) => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const actions = setup(<TextWithLink text={`<a href="${link}">тут</a>`} isFromOtherUser />);
  fireEvent.press(screen.getByText('тут'));
  // A link inside the app dispatches an action, and one outside calls `openURL` once with the
  // unchanged address. For `nothing`, both lists must stay empty.
  expect(actions.length > 0).toBe(opens === 'inside the app');
  expect(open.mock.calls).toEqual(opens === 'outside the app' ? [[link]] : []);
  open.mockRestore();
});

// A text that looks like an address of the shop is kept only if the link really leads there.
// Otherwise, the reader sees the actual target.
test.each([
  {
    name: 'a link that pretends to lead to the shop appears as its real address',
    text: '<a href="https://other.example/">https://tavimart.ru/sale/</a>',
    shown: 'https://other.example/',
  },
  {
    name: 'a link to the shop keeps its text',
    text: '<a href="/sale/">tavimart.ru</a>',
    shown: 'tavimart.ru',
  },
  {
    name: "a link to the shop's email address keeps its text",
    text: 'help@tavimart.ru',
    shown: 'help@tavimart.ru',
  },
])("in another user's text, $name", ({text, shown}) => {
  setup(<TextWithLink text={text} isFromOtherUser />);
  expect(screen.getByRole('link')).toHaveTextContent(shown);
});

// Here the address is plain text without a tag, so this also checks that bare URLs become links.
// The empty list of actions proves that the default opening is skipped.
test('with `onPressLink`, a press on a link calls this function instead of opening the link', () => {
  const onPressLink = jest.fn();
  const actions = setup(<TextWithLink text={`тест ${ADDRESS}`} onPressLink={onPressLink} />);
  fireEvent.press(screen.getByText(ADDRESS));
  expect(onPressLink).toHaveBeenCalledWith(ADDRESS);
  expect(actions).toEqual([]);
});

test('the icon of the notice about hard packaging opens a page about this packaging', () => {
  const navigate = jest.fn();
  // The icon's handler finds the navigation through this module-wide instance, not through props.
  // The mock has only the method that the handler calls.
  setInstance({navigate} as never);
  setup(<Notice text="Закажите жесткую упаковку" svg="i" />);
  fireEvent.press(screen.getByLabelText('Информация'));
  expect(navigate).toHaveBeenCalledWith(
    'ContentScreens',
    expect.objectContaining({screen: 'Info'}),
  );
  // The instance outlives the test, so it is reset to keep the mock out of later tests.
  setInstance(undefined);
});
