import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {renderInApp} from 'App/components/renderInApp';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {bannerBindings} from 'App/workers/catalog/banners';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {GestureDetector, State} from 'react-native-gesture-handler';
import {fireGestureHandler} from 'react-native-gesture-handler/jest-utils';
import StoryScreen from './StoryScreen';

/**
 * Player with a video of 2 seconds. As on Android, it is idle after the end, and plays again only
 * after a seek to the start.
 */
const mockPlayer = {
  duration: 2,
  status: 'readyToPlay',
  shouldPlay: false,
  notify: (_event: {status: string}) => {},
  addListener: (_name: string, listener: (event: {status: string}) => void) => {
    mockPlayer.notify = listener;
    return {remove: () => undefined};
  },
  change: (status: string) => {
    mockPlayer.status = status;
    mockPlayer.notify({status});
  },
  play: () => {
    mockPlayer.shouldPlay = true;
  },
  pause: () => {
    mockPlayer.shouldPlay = false;
  },
  set currentTime(_beginning: 0) {
    mockPlayer.change('loading');
    mockPlayer.change('readyToPlay');
  },
};
jest.mock('App/platform/pictures/video', () => ({
  useVideoPlayer: () => mockPlayer,
  VideoView: () => null,
}));

const GROUPS_PLACE_ID = 414;
const group = (id: number): BannerRecord => ({id, params: {placeId: id}});
const page = (title: string, url?: string): BannerRecord => ({
  image_url: `https://x/${title}.png`,
  params: {title, url, buttonTitle: url && 'Открыть'},
});
const PAGES = [page('Чайник', '/posuda/'), page('Кружка')];

const setup = async (pages = PAGES) => {
  const places: Record<number, BannerRecord[] | undefined> = {
    [GROUPS_PLACE_ID]: [group(1), group(2)],
    1: pages,
  };
  jest.useFakeTimers();
  const goBack = jest.fn(() => true);
  setInstance({goBack, getCurrentRoute: () => undefined} as unknown as NavigationHandle);
  const report = jest.spyOn(IvuAnalytics, 'storiesView').mockReset();
  const getBanners = jest.fn(async (_city, pageId: number, placeId: number) => ({
    ok: true,
    data: {[pageId]: {[placeId]: {banners: places[placeId]}}},
  }));
  const {store, actions} = startTestStore({getBanners} as never, ...bannerBindings);
  const props = {route: {key: 'a', name: 'Story', params: {}}} as unknown as ScreenProps<'Story'>;
  renderInApp(<StoryScreen {...props} />, {store});
  await act(async () => undefined);
  await act(async () => undefined);
  const load = () => {
    for (const picture of screen.queryAllByTestId('storyPicture', {includeHiddenElements: true})) {
      fireEvent(picture, 'load', {nativeEvent: {source: {width: 1, height: 1}}});
    }
  };
  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  return {goBack, report, actions, load, wait, getBanners};
};
afterEach(() => {
  jest.useRealTimers();
  setInstance();
});

test('a story shows its next page a few seconds after the current one has loaded, and a long press pauses it', async () => {
  const {load, wait, report} = await setup();
  wait(9000);
  expect(screen.getByText('Чайник')).toBeVisible();
  load();
  wait(3000);
  fireEvent(screen.getByLabelText('Следующая история'), 'longPress');
  wait(9000);
  fireEvent(screen.getByLabelText('Следующая история'), 'pressOut');
  wait(1900);
  expect(report).not.toHaveBeenCalled();
  wait(200);
  expect(report.mock.calls).toEqual([[['auto-move', 'right'], 1, 1]]);
  expect(screen.getByText('Кружка')).toBeVisible();
});

test('a story page without a picture advances, too, and its link can be opened even without a button', async () => {
  const plain = {params: {title: 'Скидки', url: '/sale/'}};
  const {wait, actions} = await setup([{params: {title: 'Лето'}}, plain]);
  wait(5100);
  fireEvent.press(screen.getByLabelText('Открыть ссылку истории'));
  expect(actions.at(-1)).toMatchObject({link: '/sale/', params: {storyRef: '?story_id=1_2'}});
});

test('when the user opens a link in a story, the id of the story page is passed on for analytics', async () => {
  const {actions} = await setup();
  fireEvent.press(screen.getByText('Открыть'));
  expect(actions.at(-1)).toMatchObject({link: '/posuda/', params: {storyRef: '?story_id=1_1'}});
});

test('in a story, the press that iOS sends after a swipe doesn’t open a link, but the next press does', async () => {
  const {wait, actions} = await setup();
  const {gesture} = screen.UNSAFE_getByType(GestureDetector).props;
  const press = () => {
    fireEvent.press(screen.getByText('Открыть'));
    return actions.filter(({type}) => type === 'OPEN_URL').length;
  };
  fireGestureHandler(gesture, [{state: State.BEGAN}, {state: State.ACTIVE}, {state: State.END}]);
  wait(0);
  expect(press()).toBe(0);
  wait(200);
  expect(press()).toBe(1);
});

test('groups of stories without pages are skipped after 5 seconds, and the player closes after the last group', async () => {
  const {wait, report, goBack} = await setup([]);
  wait(4900);
  expect(report).not.toHaveBeenCalled();
  wait(200);
  expect(report.mock.calls).toEqual([[['auto-move', 'right'], 1, 1]]);
  await act(async () => undefined);
  wait(5100);
  wait(1000);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('a group of stories that failed to load reloads when it opens or the user retries, and is skipped after 5 seconds', async () => {
  const {wait, getBanners, goBack} = await setup();
  fireEvent.press(screen.getByLabelText('Следующая история'));
  wait(100);
  const before = getBanners.mock.calls.length;
  fireEvent.press(screen.getByLabelText('Следующая история'));
  wait(300);
  await act(async () => undefined);
  const count = getBanners.mock.calls.length;
  expect(count).toBe(before + 1);
  fireEvent.press(screen.getByLabelText('Повторить загрузку'));
  expect(getBanners).toHaveBeenCalledTimes(count + 1);
  await act(async () => undefined);
  wait(4900);
  expect(goBack).not.toHaveBeenCalled();
  // After 5 seconds, the player skips the group. It was the last one, so the player closes.
  wait(100);
  wait(1000);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('a story continues even if its video ends a moment early, and the video restarts when the user goes back', async () => {
  const {wait, report} = await setup([{video_url: 'https://x/film.mp4'}]);
  await act(async () => undefined);
  wait(1900);
  act(() => mockPlayer.change('idle'));
  wait(200);
  expect(report.mock.calls).toEqual([[['auto-move', 'right'], 1, 1]]);
  wait(300);
  fireEvent.press(screen.getByLabelText('Предыдущая история'));
  await act(async () => undefined);
  expect(mockPlayer).toMatchObject({status: 'readyToPlay', shouldPlay: true});
});
