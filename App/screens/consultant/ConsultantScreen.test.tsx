import {renderInApp} from 'App/components/renderInApp';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import type {WebPageHandle, WebPageProps} from 'App/platform/WebPage';
import {act, fireEvent, screen} from '@testing-library/react-native';
import * as mockReact from 'react';
import {Linking} from 'react-native';
import ConsultantScreen from './ConsultantScreen';

const mockPage = {stopLoading: jest.fn(), injectJavaScript: jest.fn()};
let mockProps: WebPageProps = {};
jest.mock('App/platform/WebPage', () => ({
  WebPage: ({ref, ...props}: WebPageProps & {ref: mockReact.Ref<WebPageHandle>}) => {
    mockReact.useImperativeHandle(ref, () => mockPage as never);
    mockProps = props;
    return null;
  },
}));

const CHAT = `${Constants.domainName}/feedback-chat/`;
const user = {id: 5, name: '"О\'Нил"\n', email: 'a@b.c', phone: '+7 900 000-00-00'};

const open = () => {
  const goBack = jest.fn();
  renderInApp(
    <ConsultantScreen
      navigation={{goBack} as never}
      route={{key: 'Consultant-1', name: 'Consultant', params: {}}}
    />,
    {state: {user: {user}}},
  );
  return {goBack};
};
const visit = (url: string, loading = false) =>
  act(() => mockProps.onNavigationStateChange?.({url, loading} as never));
const post = (data: string, url = CHAT) =>
  act(() => mockProps.onMessage?.({nativeEvent: {data, url}} as never));

/** Runs all injected scripts in a page with this address, and returns its `window`. */
const getPageWindow = (address: string) => {
  const window: {userData?: object} = {};
  for (const [script] of mockPage.injectJavaScript.mock.calls) {
    new Function('window', 'location', script)(window, new URL(address));
  }
  return window;
};

beforeEach(() => jest.clearAllMocks());

test("the support chat gives the user's data only to the marketplace's own pages", () => {
  open();
  visit('https://other.example/');
  visit(CHAT, true);
  visit(CHAT);
  // The web view may show another page by the time a script runs.
  expect(getPageWindow('https://other.example/')).toEqual({});
  expect(getPageWindow(CHAT)).toEqual({userData: user});
});

test('in the support chat, links to other sites and apps open outside, but frames from other sites load in the chat', () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  open();
  const stays = (url: string, isTopFrame = true) =>
    mockProps.onShouldStartLoadWithRequest?.({url, isTopFrame} as never);
  expect([stays(CHAT), stays('about:blank'), stays('https://other.example/', false)]).toEqual([
    true,
    true,
    true,
  ]);
  expect(openURL).not.toHaveBeenCalled();
  for (const link of ['https://other.example/', 'tg://resolve?domain=tavimart']) {
    expect(stays(link)).toBe(false);
    expect(openURL).toHaveBeenCalledWith(link);
  }
});

test('the support chat ends only if its own page reports an error, and the user can restart it', () => {
  open();
  for (const data of ['undefined', 'hello', 'null', '{"height":5}']) {
    post(data);
  }
  post('{"liveTexErr":"offline"}', 'https://other.example/');
  expect(screen.queryByText('Обновить')).toBeNull();
  post('{"liveTexErr":"offline"}');
  fireEvent.press(screen.getByText('Обновить'));
  expect(screen.queryByText('Обновить')).toBeNull();
});

test.each([
  {
    title: 'the support chat closes once when its page leads to the mobile home page',
    address: `${Constants.domainNameMobile}/`,
    closes: 1,
  },
  {
    title: 'the support chat closes once when its page leads to the home page',
    address: `${AppConfig.baseUrl}/`,
    closes: 1,
  },
  {
    title: 'the support chat stays open when its page leads to the home page with a query',
    address: `${AppConfig.baseUrl}/?from=chat`,
    closes: 0,
  },
])('$title', ({address, closes}) => {
  const {goBack} = open();
  visit(address, true);
  visit(address);
  expect(goBack).toHaveBeenCalledTimes(closes);
});
