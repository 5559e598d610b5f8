import {StoreProvider} from 'App/components/StoreProvider';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {OrientationProvider} from 'App/helpers/hooks/orientation';
import * as links from 'App/platform/openOutside';
import type {WebPageHandle, WebPageProps} from 'App/platform/WebPage';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import * as mockReact from 'react';
import {AppState, BackHandler} from 'react-native';
import ContentScreen from './ContentScreen';
import InfoPageScreen from './InfoPageScreen';
import InfoScreen from './InfoScreen';
import {isOtherPage} from './isOtherPage';

const mockPage = {
  goBack: jest.fn(),
  stopLoading: jest.fn(),
  injectJavaScript: jest.fn(),
  reload: jest.fn(),
};
let mockProps: WebPageProps = {};
/** The app's cookies. On iOS, a web view copies them, and later overwrites them with its copy. */
const mockCookies: Record<string, string> = {};
let mockOverwriteCookies = () => {};
jest.mock('App/platform/WebPage', () => ({
  WebPage: ({ref, ...props}: WebPageProps & {ref: mockReact.Ref<WebPageHandle>}) => {
    mockReact.useImperativeHandle(ref, () => mockPage);
    const [copy] = mockReact.useState(() => ({...mockCookies}));
    mockOverwriteCookies = () => Object.assign(mockCookies, copy);
    mockProps = props;
    return null;
  },
}));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: (effect: () => undefined | (() => void)) => mockReact.useEffect(effect, [effect]),
}));

const {domainName, domainNameMobile, baseName} = Constants;

const show = (Screen: mockReact.ComponentType<never>, params: object) => {
  const {store, actions, types} = startTestStore({});
  const navigation = {setParams: jest.fn(), goBack: jest.fn(), isFocused: jest.fn(() => true)};
  const Any = Screen as unknown as mockReact.ComponentType<Record<string, unknown>>;
  render(
    <StoreProvider store={store}>
      <OrientationProvider>
        <Any navigation={navigation} route={{key: 'a', name: 'Info', params}} />
      </OrientationProvider>
    </StoreProvider>,
  );
  return {store, actions, types, navigation};
};
const report = (url: string, state: {loading?: boolean; canGoBack?: boolean} = {}) =>
  act(() =>
    mockProps.onNavigationStateChange?.({url, loading: false, canGoBack: false, ...state} as never),
  );
const load = (url: string) => {
  report(url, {loading: true});
  report(url);
};

beforeEach(() => {
  jest.clearAllMocks();
  AppState.currentState = 'active';
});

const HELP = `${domainName}/help/`;
test.each([
  {page: 'another site', address: 'https://other.example/', openedUrl: '/help/'},
  {page: 'another page of the same site', address: `${domainName}/toys/`},
  {page: 'a site with a similar name', address: `${domainNameMobile}.evil.example/`},
])(
  'a link in a web page can open outside the web view if it leads to $page',
  ({address, openedUrl = HELP}) => {
    expect(isOtherPage(address, openedUrl)).toBe(true);
  },
);

test.each([
  {page: 'the page that is already open', address: HELP, openedUrl: '/help/'},
  {page: 'the same page with a query', address: `${HELP}?page=2#top`},
  {page: 'the mobile site', address: `${domainNameMobile}/toys/`},
  {
    page: 'another site from a page that was opened by a link to highlighted text',
    address: 'https://other.example/',
    openedUrl: `${HELP}#:~:text=возврат`,
  },
  {page: 'an empty page', address: 'about:blank'},
])(
  'a link in a web page opens inside the web view if it leads to $page',
  ({address, openedUrl = HELP}) => {
    expect(isOtherPage(address, openedUrl)).toBe(false);
  },
);

describe('web pages in the app', () => {
  const page = {method: 'GET', url: '/help/'};

  test('a web page closes once when it opens the URL that the app waits for', () => {
    const onUrlIntercepted = jest.fn();
    const {navigation} = show(InfoScreen, {...page, interceptUrl: '/done', onUrlIntercepted});
    load(`${domainNameMobile}/help/`);
    load('https://pay.example/done?id=5');
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
    expect(onUrlIntercepted.mock.calls).toEqual([['https://pay.example/done?id=5']]);
  });

  test('a link in a web page to another page opens in the app, once per press', () => {
    jest.useFakeTimers();
    const {actions} = show(InfoScreen, {...page, interceptAllUrl: true});
    for (let presses = 1; presses <= 2; presses++) {
      report(`${domainName}/toys/`, {loading: true});
      expect(mockPage.stopLoading).toHaveBeenCalledTimes(presses - 1);
      act(() => void jest.advanceTimersByTime(200));
      expect(mockPage.stopLoading).toHaveBeenCalledTimes(presses);
      report(`${domainName}/toys/`);
      expect(actions).toEqual(Array(presses).fill(stuffActions.openUrl(`${domainName}/toys/`)));
    }
    jest.useRealTimers();
  });

  test('a second press on a link opens it in the app, even if the web page has reloaded right after the first one', () => {
    const {actions} = show(InfoScreen, {...page, interceptAllUrl: true});
    const link = `${domainName}/toys/`;
    report(link, {loading: true});
    act(() => mockProps.onContentProcessDidTerminate?.({} as never));
    report(link, {loading: true});
    expect(actions).toEqual(Array(2).fill(stuffActions.openUrl(link)));
  });

  test('if a web page loads another page while a screen of the app covers it, the web view goes back to the first page', () => {
    const {navigation, types} = show(InfoScreen, {...page, interceptAllUrl: true});
    navigation.isFocused.mockReturnValue(false);
    report(`${domainName}/toys/`, {loading: true});
    expect(mockPage.goBack).toHaveBeenCalledTimes(1);
    expect(types()).toEqual([]);
  });

  test("a web page gets the user's data only if it belongs to the marketplace", () => {
    const {store} = show(InfoScreen, page);
    load(`${domainNameMobile}/help/`);
    expect(mockPage.injectJavaScript).not.toHaveBeenCalled();
    const user = {id: 5, name: '"О\'Нил"\n</script>', email: 'a@b.c', phone: '7'};
    act(() => void store.dispatch(userActions.userSuccess(user as never)));
    load('https://other.example/');
    load(`https://${baseName}.other.example/`);
    expect(mockPage.injectJavaScript).not.toHaveBeenCalled();
    load(`${domainNameMobile}/help/`);
    const run = (address: string) => {
      const window: {userData?: object} = {};
      const [script] = mockPage.injectJavaScript.mock.lastCall;
      new Function('window', 'location', script)(window, new URL(address));
      return window.userData;
    };
    expect(run(`${domainNameMobile}/help/`)).toEqual(user);
    // The web view may show another page by the time the script runs.
    expect(run('https://other.example/')).toBeUndefined();
  });

  test.each([
    {title: 'a link in a web page to another page of the site opens in the app', isLoaded: false},
    {
      title: 'on Android, a link that is pressed before the web page has loaded opens in the app',
      isIOS: false,
      isLoaded: false,
    },
    {
      title: 'a form in a web page is submitted in the web view',
      request: {navigationType: 'formsubmit'},
      isLoaded: true,
    },
    {
      title: 'a link in a frame of a web page loads in the web view',
      request: {isTopFrame: false},
      isLoaded: true,
    },
    {
      title: 'a link in a web page to a file loads in the web view',
      path: '/price.xlsx?v=2',
      isLoaded: true,
    },
    {
      title: 'a link in a web page to the mobile site loads in the web view',
      site: domainNameMobile,
      isLoaded: true,
    },
  ])('$title', row => {
    const {isIOS = true, site = domainName, path = '/toys/', request, isLoaded} = row;
    const system = jest.replaceProperty(deviceConfig, 'isIOS', isIOS);
    const {actions} = show(InfoScreen, {...page, interceptAllUrl: true});
    const url = site + path;
    const mayLoad = () => mockProps.onShouldStartLoadWithRequest?.({url, ...request} as never);
    // Redirects of the first address always load, because no page is open yet.
    expect(mayLoad()).toBe(true);
    // iOS announces the first address before it asks about redirects.
    report(`${domainNameMobile}/help/`, {loading: true});
    if (isIOS) {
      expect(mayLoad()).toBe(true);
      report(`${domainNameMobile}/help/`);
    }
    expect(mayLoad()).toBe(isLoaded);
    expect(actions).toEqual(isLoaded ? [] : [stuffActions.openUrl(url)]);
    system.restore();
  });

  test('an open web page does not restore the old session after the user has signed in on another screen', () => {
    mockCookies.session = 'guest';
    const {store, navigation} = show(InfoScreen, page);
    report(`${domainNameMobile}/help/2/`);
    navigation.isFocused.mockReturnValue(false);
    mockCookies.session = 'buyer';
    act(() => void store.dispatch(userActions.userSuccess({id: 5} as never)));
    mockOverwriteCookies();
    expect(mockCookies.session).toBe('buyer');
    expect(mockProps.source).toMatchObject({uri: `${domainNameMobile}/help/2/`});
  });

  test('if a web page records the visited pages, the back button goes back through them first', () => {
    const {navigation} = show(InfoScreen, {...page, recordPages: true});
    const [{onBack}] = navigation.setParams.mock.calls[0];
    report(`${domainNameMobile}/help/2/`, {canGoBack: true});
    onBack();
    expect(mockPage.goBack).toHaveBeenCalledTimes(1);
    report(`${domainNameMobile}/help/`);
    onBack();
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['a URL', page],
    ['HTML', {html: '<p>Пишите нам</p>'}],
  ])(
    'a web page that was loaded from %s opens email and messenger links in their apps',
    (_source, params) => {
      const openOutside = jest.spyOn(links, 'openOutside').mockResolvedValue(true);
      show(InfoScreen, params);
      const isLoaded = (url: string) => mockProps.onShouldStartLoadWithRequest?.({url} as never);
      for (const link of ['mailto:help@tavimart.ru', 'whatsapp://send?phone=79120000000']) {
        expect(isLoaded(link)).toBe(false);
        expect(openOutside).toHaveBeenCalledWith(link);
      }
      expect(isLoaded('https://other.example/')).toBe(true);
    },
  );

  test.each([
    ['the OS has ended its process', () => mockProps.onContentProcessDidTerminate?.({} as never)],
    [
      'the user retries a failed load',
      () => {
        const failure = mockProps.renderError?.(undefined, 0, '');
        (failure as mockReact.ReactElement<{onPress: () => void}>).props.onPress();
      },
    ],
  ])('a web page reloads its current URL when %s', (_event, start) => {
    show(InfoScreen, page);
    expect(mockProps.source).toMatchObject({uri: `${domainNameMobile}/help/`});
    report(`${domainNameMobile}/help/2/`);
    act(start);
    expect(mockProps.source).toMatchObject({uri: `${domainNameMobile}/help/2/`});
  });
});

test.each([
  {title: 'a web page without a URL has no share button', params: {method: 'GET'}, isHidden: true},
  {
    title: 'the share button of a web page can be disabled',
    params: {method: 'GET', url: '/a/', disableShare: true},
    isHidden: true,
  },
  {
    title: 'a web page with a URL has a share button',
    params: {method: 'GET', url: '/a/'},
    isHidden: false,
  },
])('$title', ({params, isHidden}) => {
  const {navigation} = show(InfoScreen, params);
  expect(navigation.setParams).toHaveBeenCalledWith(
    expect.objectContaining({hideRightButtons: isHidden}),
  );
});

test('if the screen for web pages gets both HTML and a URL, it shows the HTML', () => {
  show(InfoScreen, {html: '<b>5</b>', method: 'GET', url: '/a/', interceptAllUrl: true});
  expect(mockProps.source).toEqual({html: '<b>5</b>'});
});

test('links in a text page open in the app', async () => {
  const {actions} = show(InfoScreen, {
    content: '<p>Правила и <a href="/info/delivery/">доставка</a></p>',
    urlText: 'Подробнее',
    url: '/rules/',
  });
  fireEvent.press(await screen.findByText('доставка'));
  fireEvent.press(screen.getByLabelText('Открыть ссылку Подробнее'));
  expect(actions).toEqual([
    stuffActions.openUrl(`${domainName}/info/delivery/`),
    stuffActions.openUrl('/rules/'),
  ]);
});

test('a text page can be reloaded after a failure, and its text is removed from the store when it closes', () => {
  const {store, types} = show(InfoPageScreen, {infoPageId: 5});
  expect(screen.queryByText('Обновить')).toBeNull();
  act(() => void store.dispatch(stuffActions.pageTextFailure()));
  fireEvent.press(screen.getByText('Обновить'));
  expect(types().filter(type => type === 'PAGE_TEXT_REQUEST')).toHaveLength(2);
  expect(screen.queryByText('Обновить')).toBeNull();
  const page = {id: 5, title: 'Оферта', text: '<p>Текст</p>'};
  act(() => void store.dispatch(stuffActions.pageTextSuccess(page)));
  screen.getByText('Оферта');
  screen.getByText('Текст');
  screen.unmount();
  expect(store.getState().stuff.infoPages).toEqual({});
});

test('the content screen handles the back button only if it gets a callback for it', () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  show(ContentScreen, {content: null});
  expect(listen).not.toHaveBeenCalled();
  const onBack = jest.fn();
  show(ContentScreen, {content: null, onBack});
  expect(listen.mock.calls[0]?.[1]({} as never)).toBe(true);
  expect(onBack).toHaveBeenCalledTimes(1);
});
