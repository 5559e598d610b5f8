import {fireEvent, render, screen} from '@testing-library/react-native';
import {Platform} from 'react-native';
import {WebPage} from './WebPage';

jest.mock('react-native-webview', () => jest.requireActual('react-native-webview'));
jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: {shouldStartLoadWithLockIdentifier: jest.fn()},
}));

const BANK = 'https://bank.example/';
const APP = 'bank100://pay';
const SHOP = 'https://shop.example/paid';

/** Native events for two links: one to another app, which is blocked, and one that loads. */
test.each([
  {
    system: 'ios' as const,
    events: [
      ['shouldStartLoadWithRequest', APP],
      ['shouldStartLoadWithRequest', SHOP],
      ['loadingStart', SHOP],
      ['loadingFinish', SHOP],
    ],
  },
  {
    system: 'android' as const,
    events: [
      ['shouldStartLoadWithRequest', APP],
      ['loadingFinish', APP],
      ['shouldStartLoadWithRequest', SHOP],
      ['loadingFinish', SHOP],
    ],
  },
])(
  'on $system, the web view reports a page once it has loaded, and never reports a blocked link',
  ({system, events}) => {
    const os = jest.replaceProperty(Platform, 'OS', system);
    const reports: unknown[] = [];
    render(
      <WebPage
        source={{uri: BANK}}
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({url}) => url !== APP}
        onNavigationStateChange={({url, loading}) => reports.push([url, loading])}
        testID="page"
      />,
    );
    for (const [event = '', url] of events) {
      fireEvent(screen.getByTestId('page'), event, {nativeEvent: {url, loading: false}});
    }
    expect(reports).toEqual([...(system === 'ios' ? [[SHOP, true]] : []), [SHOP, false]]);
    os.restore();
  },
);
