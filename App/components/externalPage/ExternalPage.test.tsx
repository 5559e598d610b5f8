import {renderInApp} from 'App/components/renderInApp';
import * as links from 'App/platform/openOutside';
import type {WebPageHandle, WebPageProps} from 'App/platform/WebPage';
import {act, fireEvent, screen} from '@testing-library/react-native';
import * as mockReact from 'react';
import {AppState} from 'react-native';
import {ExternalPage, type ExternalPageProps, type NavigationDecision} from './ExternalPage';

const mockPage = {goBack: jest.fn(), stopLoading: jest.fn(), injectJavaScript: jest.fn()};
let mockProps: WebPageProps = {};
jest.mock('App/platform/WebPage', () => ({
  WebPage: ({ref, ...props}: WebPageProps & {ref: mockReact.Ref<WebPageHandle>}) => {
    mockReact.useImperativeHandle(ref, () => mockPage as never);
    mockProps = props;
    return null;
  },
}));

const DECISIONS: Record<string, NavigationDecision> = {
  'https://shop.example/done': 'done',
  'https://tbank.example/': 'outside',
  'https://bank.example/code': {run: 'postCookies()'},
};
const openOutside = jest.spyOn(links, 'openOutside').mockResolvedValue(true);

const show = (props: Partial<ExternalPageProps>) => {
  const calls = {onDone: jest.fn(), onReturn: jest.fn(), onCancel: jest.fn()};
  const decide = (address: string) => DECISIONS[address] ?? 'stay';
  renderInApp(<ExternalPage name="Оплата" decide={decide} {...calls} {...props} />);
  return calls;
};
const mayLoad = (url: string, isTopFrame = true) =>
  mockProps.onShouldStartLoadWithRequest?.({url, isTopFrame} as never);
const visit = (url: string) =>
  act(() => mockProps.onNavigationStateChange?.({url, loading: false} as never));

beforeEach(() => jest.clearAllMocks());

test('an external page opens links to bank apps outside the app, and calls `onDone` only once at its final URL', () => {
  const {onDone} = show({address: 'https://bank.example/', fields: {sum: 5, text: 'a&b'}});
  expect(mockProps.source).toMatchObject({method: 'POST', body: 'sum=5&text=a%26b'});
  expect(mayLoad('https://bank.example/code')).toBe(true);
  expect(mayLoad('https://tbank.example/')).toBe(false);
  expect(mayLoad('bank100://pay', false)).toBe(false);
  expect(openOutside.mock.calls).toEqual([['https://tbank.example/'], ['bank100://pay']]);
  // If only an iframe loads the final URL, for example an advertisement, the page stays open and
  // `onDone` isn't called.
  expect(mayLoad('https://shop.example/done', false)).toBe(true);
  expect(onDone).not.toHaveBeenCalled();

  visit('https://shop.example/done');
  expect(mockPage.stopLoading).toHaveBeenCalledTimes(1);
  visit('https://shop.example/done');
  expect(mayLoad('https://bank.example/')).toBe(false);
  expect(onDone.mock.calls).toEqual([['https://shop.example/done']]);
});

test('retrying an external page calls `onBroken` only if a redirect has happened', () => {
  const onBroken = jest.fn();
  show({address: 'https://bank.example/', onBroken});
  const retry = () => {
    const error = mockProps.renderError?.(undefined, 0, '') as mockReact.ReactElement<{
      onPress: () => void;
    }>;
    act(() => error.props.onPress());
  };
  visit('https://bank.example/');
  retry();
  expect(onBroken).not.toHaveBeenCalled();
  visit('https://bank.example/code');
  retry();
  expect(onBroken).toHaveBeenCalledTimes(1);
});

test('if an external page opens in another app, the user can reopen or cancel it, and their return calls `onReturn`', () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const {onReturn, onCancel} = show({address: 'https://tbank.example/'});
  expect(openOutside).toHaveBeenCalledTimes(1);
  fireEvent.press(screen.getByText('Открыть ещё раз'));
  expect(openOutside).toHaveBeenCalledTimes(2);
  const change = (state: 'background' | 'active') => {
    for (const [type, listener] of listen.mock.calls) {
      if (type === 'change') {
        listener(state);
      }
    }
  };
  act(() => change('background'));
  expect(onReturn).not.toHaveBeenCalled();
  act(() => change('active'));
  expect(onReturn).toHaveBeenCalledTimes(1);
  fireEvent.press(screen.getByText('Отменить'));
  expect(onCancel).toHaveBeenCalledTimes(1);
});
