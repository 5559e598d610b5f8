import {recordError} from 'App/analytics/logEvent';
import {renderInApp} from 'App/components/renderInApp';
import {rootReducer} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {Images} from 'App/theme/Images';
import {act, fireEvent, screen} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {StyleSheet} from 'react-native';
import {legacy_createStore as createStore} from 'redux';
import {ImageWithErrorHandler} from './ImageWithErrorHandler';

jest.mock('App/analytics/logEvent', () => ({recordError: jest.fn()}));

const NOW = 1_700_000_000_000;
const ADDRESS = 'https://example.com/photo/700.jpg?r=2';
const RETRY = `${ADDRESS}&v=${NOW}`;

type Props = ComponentProps<typeof ImageWithErrorHandler>;

const setup = (props: Partial<Props> = {}) => {
  const store = createStore(rootReducer);
  const getElement = (more?: Partial<Props>) => (
    <ImageWithErrorHandler source={{uri: ADDRESS}} testID="picture" {...props} {...more} />
  );
  const {rerender} = renderInApp(getElement(), {store});
  return {
    store,
    setProps: (more: Partial<Props>) => rerender(getElement(more)),
    fail: () => fireEvent(screen.getByTestId('picture'), 'error', {nativeEvent: {error: 'gone'}}),
    getSource: () => {
      const {source} = screen.getByTestId('picture').props;
      return source[0]?.uri ?? source;
    },
  };
};

beforeEach(() => {
  jest.spyOn(Date, 'now').mockReturnValue(NOW);
  jest.mocked(recordError).mockClear();
});
afterEach(() => jest.useRealTimers());

test('a broken picture is loaded again once, then the error is reported and a placeholder appears', () => {
  const {fail, getSource, setProps} = setup();
  fail();
  expect(getSource()).toBe(RETRY);
  expect(recordError).not.toHaveBeenCalled();
  fail();
  expect(getSource()).not.toBe(RETRY);
  expect(recordError).toHaveBeenCalledTimes(1);
  fail();
  expect(recordError).toHaveBeenCalledTimes(1);

  setProps({source: {uri: 'https://example.com/other.jpg'}});
  expect(getSource()).toBe('https://example.com/other.jpg');
});

test.each([
  {name: 'with a placeholder', withoutStub: false, failures: 2},
  {name: 'without a placeholder', withoutStub: true, failures: 1},
])(
  '$name, a picture that failed offline loads when the connection returns, and its error is reported once',
  ({withoutStub, failures}) => {
    const {store, fail, getSource} = setup({withoutStub});
    const change = (isConnected: boolean) =>
      act(() => void store.dispatch(stuffActions.saveConnectionStatus(isConnected)));
    change(false);
    for (let count = 0; count < failures; count++) {
      fail();
    }
    expect(getSource()).not.toBe(RETRY);
    change(true);
    expect(getSource()).toBe(RETRY);
    fail();
    change(false);
    change(true);
    expect(getSource()).toBe(RETRY);
    expect(recordError).toHaveBeenCalledTimes(1);
  },
);

test('a failed picture loads once the server responds again, even if the phone never reported being offline', async () => {
  jest.useFakeTimers({doNotFake: ['Date']});
  const server = jest.spyOn(global, 'fetch').mockRejectedValue(new TypeError('no way through'));
  const {fail, getSource} = setup();
  fail();
  fail();
  const wait = () => act(() => jest.advanceTimersByTimeAsync(30_000));
  await wait();
  expect(getSource()).not.toBe(RETRY);
  server.mockResolvedValue(new Response());
  await wait();
  expect(getSource()).toBe(RETRY);
  // A picture that can't be displayed isn't loaded forever.
  for (let failures = 0; failures < 5; failures++) {
    fail();
    await wait();
  }
  expect(getSource()).not.toBe(RETRY);
});

test('a placeholder replaces a picture without a URL, but never a bundled picture', () => {
  const {getSource, setProps, fail} = setup({
    source: {uri: null},
    customStub: {uri: 'file:///stub'},
  });
  expect(getSource()).toBe('file:///stub');
  setProps({source: Images.wish});
  const packaged = getSource();
  fail();
  fail();
  expect(getSource()).toEqual(packaged);
  expect(recordError).not.toHaveBeenCalled();
});

test.each([
  ['the placeholder of a picture without a height is square', {width: 300}, 1],
  [
    'the placeholder of a picture with a height fills the view',
    {width: 300, height: 100},
    undefined,
  ],
])('%s', (_name, style, aspectRatio) => {
  setup({source: {uri: null}, style});
  expect(StyleSheet.flatten(screen.getByTestId('picture').props.style).aspectRatio).toBe(
    aspectRatio,
  );
});

test('pressing a picture calls `onPress` with `paramsForOnPress` and the index', () => {
  const onPress = jest.fn();
  setup({onPress, paramsForOnPress: 'banner', index: 3});
  fireEvent.press(screen.getByLabelText('Баннер'));
  expect(onPress).toHaveBeenCalledWith('banner', 3);
});

/**
 * Simulates Android, which scales a picture down to its view and loads it again whenever the view's
 * size changes. Returns the height of the view.
 */
const loadShrunk = ([width, height]: readonly [number, number], viewWidth: number) => {
  const picture = screen.getByTestId('picture');
  const {aspectRatio} = StyleSheet.flatten(picture.props.style);
  const viewHeight = Math.round(viewWidth / aspectRatio);
  const scale = Math.min(1, viewWidth / width, viewHeight / height);
  const source = {width: Math.round(width * scale), height: Math.round(height * scale)};
  fireEvent(picture, 'load', {nativeEvent: {source}});
  return viewHeight;
};

test.each([
  {name: 'a large picture', size: [1279, 667], viewWidth: 720, height: 375},
  {name: 'a wide, very low picture', size: [2187, 25], viewWidth: 656, height: 7},
] as const)(
  'with `autoHeight`, $name keeps its height when Android scales it down and loads it again',
  ({size, viewWidth, height}) => {
    setup({autoHeight: true});
    const heights = Array.from({length: 6}, () => loadShrunk(size, viewWidth));
    expect(heights).toEqual([viewWidth, height, height, height, height, height]);
    // Another picture gets its own height.
    loadShrunk([600, 300], viewWidth);
    expect(loadShrunk([600, 300], viewWidth)).toBe(viewWidth / 2);
  },
);
