import {notifyPullToRefresh} from 'App/platform/scrolling/pullToRefresh';
import {act, renderHook} from '@testing-library/react-native';
import {AppState} from 'react-native';
import {useIsScreenFocused} from './useIsScreenFocused';
import {useWaitForParts} from './useWaitForParts';

jest.mock('./useIsScreenFocused', () => ({useIsScreenFocused: jest.fn(() => true)}));

type Props = {isLoaded: boolean; part: boolean};

const renderPage = (initialProps: Props) => {
  jest.useFakeTimers();
  const {result, rerender} = renderHook(
    ({isLoaded, part}: Props) => useWaitForParts(isLoaded, true, part),
    {initialProps},
  );
  return {
    isRendered: () => result.current[0],
    hasPart: () => result.current[2],
    change: rerender,
    wait: (ms: number) => act(() => jest.advanceTimersByTime(ms)),
  };
};
afterEach(() => jest.useRealTimers());

test('a page waits up to 1.5 seconds for its slower part, and both stay visible while the part reloads', () => {
  const {isRendered, hasPart, change, wait} = renderPage({isLoaded: true, part: false});
  wait(1400);
  expect(isRendered()).toBe(false);
  change({isLoaded: true, part: true});
  expect([isRendered(), hasPart()]).toEqual([true, true]);
  change({isLoaded: true, part: false});
  expect([isRendered(), hasPart()]).toEqual([true, true]);
});

test('after 1.5 seconds, a page appears without its slower part, but the next page waits for its part again', () => {
  const {isRendered, change, wait} = renderPage({isLoaded: true, part: false});
  wait(1500);
  expect(isRendered()).toBe(true);
  change({isLoaded: false, part: false});
  change({isLoaded: true, part: false});
  expect(isRendered()).toBe(false);
});

test.each([
  {
    way: 'returns to the page',
    comeBack: (rerenderPage: () => void) => {
      for (const isFocused of [false, true]) {
        jest.mocked(useIsScreenFocused).mockReturnValue(isFocused);
        rerenderPage();
      }
    },
  },
  {
    way: 'returns to the app',
    comeBack: () =>
      act(() => jest.mocked(AppState.addEventListener).mock.calls.at(-1)?.[1]('active')),
  },
])(
  'a part that loads after its page has appeared stays hidden until the user $way',
  ({comeBack}) => {
    const {hasPart, change, wait} = renderPage({isLoaded: true, part: false});
    const rerenderPage = (part: boolean) => change({isLoaded: true, part});
    wait(1500);
    comeBack(() => rerenderPage(false));
    rerenderPage(true);
    expect(hasPart()).toBe(false);
    comeBack(() => rerenderPage(true));
    expect(hasPart()).toBe(true);
  },
);

test.each([
  {name: 'within 1.5 seconds after a pull-to-refresh appears at once', after: 1400, isShown: true},
  {
    name: 'more than 1.5 seconds after a pull-to-refresh stays hidden until the next one',
    after: 1600,
    isShown: false,
  },
])('a part that loads $name', ({after, isShown}) => {
  const {hasPart, change, wait} = renderPage({isLoaded: true, part: false});
  wait(1500);
  act(notifyPullToRefresh);
  wait(after);
  change({isLoaded: true, part: true});
  expect(hasPart()).toBe(isShown);
  act(notifyPullToRefresh);
  expect(hasPart()).toBe(true);
});
