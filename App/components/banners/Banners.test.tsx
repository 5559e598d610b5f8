/*
 * Tests how the banner carousel chooses its page, delay, autoplay and analytics. The pager and the
 * video player are mocked: they store their latest props in `mockSeen`, where the tests read what
 * the carousel decided and call its callbacks as the real components would. `setup` renders the
 * banners and returns functions that change props, focus or page. The mocks are shared by all
 * tests, so the stored videos and the reported views are reset before each one.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {renderInApp} from 'App/components/renderInApp';
import type {Carousel} from 'App/components/ui/carousel/Carousel';
import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {stuffActions} from 'App/store/stuff';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {AppState, type AppStateStatus, Dimensions, StyleSheet} from 'react-native';
import {Banners} from './Banners';
import type {BannerVideoProps} from './BannerVideo';

type Pager = ComponentProps<typeof Carousel>;

/**
 * Jest lifts `jest.mock` above the imports and lets its factories use only outer variables whose
 * names start with `mock`.
 */
const mockSeen = {pager: {} as Pager, videos: {} as Record<string, BannerVideoProps>};

jest.mock('App/components/ui/carousel/Carousel', () => ({
  Carousel: (props: Pager) => {
    mockSeen.pager = props;
    // Renders all pages at once, whichever is current, so every banner is mounted.
    return props.children;
  },
}));
jest.mock('./BannerVideo', () => ({
  BannerVideo: (props: BannerVideoProps) => {
    // Entries stay after a video unmounts. A test that expects no video has to empty the record
    // first.
    mockSeen.videos[props.uri] = props;
    return null;
  },
}));

const VIDEO = 'https://example.com/1.mp4';
const picture = (id: number): BannerRecord => ({
  id,
  url: `/${id}/`,
  image_src: `https://example.com/${id}.jpg`,
});
/**
 * The tests look this video up under `VIDEO`, so they rely on the low-resolution address being
 * chosen over `video_src`.
 */
const video = {...picture(1), params: {lowres_video_src: VIDEO}, video_src: 'large.mp4'};

const bannerView = jest.spyOn(IvuAnalytics, 'bannerView').mockImplementation();

const setup = async (banners: BannerRecord[], props: ComponentProps<typeof Banners> = {}) => {
  const {store} = startTestStore({});
  const renderBanners = (more?: ComponentProps<typeof Banners>, isFocused = true) => (
    <IsVisibleContext value={isFocused}>
      <Banners banners={banners} delay={3000} {...props} {...more} />
    </IsVisibleContext>
  );
  const {rerender} = renderInApp(renderBanners(), {store});
  // Wait for the video player, which loads lazily.
  await act(async () => undefined);
  return {
    store,
    // Starts from the props of `setup` again, with focus. Changes from an earlier `update` are
    // lost unless they are repeated, and `update({})` means returning from another screen.
    update: (more: ComponentProps<typeof Banners>) => rerender(renderBanners(more)),
    openOtherScreen: () => rerender(renderBanners({}, false)),
    // Reports a page change as the pager does. The carousel ignores it if both numbers are equal.
    turnTo: (page: number, from: number) =>
      act(() => mockSeen.pager.onAnimateNextPage?.(page, from)),
  };
};

beforeEach(() => {
  mockSeen.videos = {};
  bannerView.mockClear();
});

test('a banner with a video stays as long as the video lasts, a banner with an image for the usual delay', async () => {
  const {turnTo} = await setup([video, picture(2)]);
  expect(mockSeen.videos[VIDEO]?.isPlaying).toBe(true);
  act(() => mockSeen.videos[VIDEO]?.onReady(7500));
  // The reported length replaces the 10 seconds that a loading video is given.
  expect(mockSeen.pager).toMatchObject({autoplay: true, delay: 7500});

  turnTo(1, 0);
  expect(mockSeen.pager.delay).toBe(3000);
  expect(mockSeen.videos[VIDEO]?.isPlaying).toBe(false);
});

test("a banner whose video can't be played stays for the usual delay", async () => {
  await setup([video, picture(2)]);
  act(() => mockSeen.videos[VIDEO]?.onFail());
  expect(mockSeen.pager).toMatchObject({autoplay: true, delay: 3000});
});

test('if the visible banner is missing after a reload, the last of the new banners is shown', async () => {
  const {turnTo, update} = await setup([picture(2), picture(3), picture(4)]);
  // The selected page stays 2, but the new list has two banners, so the page is limited to min(2,
  // 1) = 1, which is the video.
  turnTo(2, 0);
  update({banners: [picture(2), video]});
  expect(mockSeen.videos[VIDEO]?.isPlaying).toBe(true);
});

test('on a slow connection, banners load no videos', async () => {
  // The video is third, so it isn't next to the first page and hasn't loaded before the connection
  // changes.
  const {store} = await setup([picture(2), picture(3), video]);
  act(() => {
    store.dispatch(stuffActions.saveConnectionType('2g'));
  });
  mockSeen.videos = {};
  // Makes the video banner current. On a fast connection it would now load and wait up to 10
  // seconds instead of 3.
  act(() => mockSeen.pager.onAnimateNextPage?.(2, 0));
  expect(mockSeen.videos).toEqual({});
  expect(mockSeen.pager.delay).toBe(3000);
});

test("banners don't rotate while they or the app are hidden, and hidden banners report no views", async () => {
  // Collects every subscriber, since more than one component may listen to the app state.
  // `switchTo` then notifies them all.
  const listeners: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    listeners.push(listener);
    return {remove: () => undefined};
  });
  const switchTo = (state: AppStateStatus) =>
    act(() => {
      for (const listener of listeners) {
        listener(state);
      }
    });
  const {update, turnTo} = await setup([picture(1), picture(2)], {placeId: 9, pageType: 'main'});
  // The first banner is reported without any page change. It takes `placeId` from the props, and
  // has no category because neither the banner nor the props give one.
  expect(bannerView.mock.calls).toEqual([
    [{...picture(1), placeId: 9}, 0, undefined, {'page-type': 'main'}, undefined],
  ]);

  update({isVisible: false});
  expect(mockSeen.pager.autoplay).toBe(false);
  // The page does change here, but the view isn't reported, because the banners aren't active.
  turnTo(1, 0);
  expect(bannerView).toHaveBeenCalledTimes(1);

  update({isVisible: true});
  switchTo('background');
  expect(mockSeen.pager.autoplay).toBe(false);
  switchTo('active');
  expect(mockSeen.pager.autoplay).toBe(true);
  // Only this turn adds a report. Showing the banners again and returning to the app reported
  // nothing.
  turnTo(0, 1);
  expect(bannerView).toHaveBeenCalledTimes(2);
});

test.each([
  ['stay still until the user has scrolled away from them and back', false],
  ['rotate at once with `autoplayInFocus`', true],
])('when the user returns from another screen, banners %s', async (_name, autoplayInFocus) => {
  const {update, openOtherScreen} = await setup([picture(1), picture(2)], {autoplayInFocus});
  openOtherScreen();
  expect(mockSeen.pager.autoplay).toBe(false);
  update({});
  expect(mockSeen.pager.autoplay).toBe(autoplayInFocus);
  // Being out of view while the screen is focused ends the pause, so both cases rotate afterwards.
  update({isVisible: false});
  update({isVisible: true});
  expect(mockSeen.pager.autoplay).toBe(true);
});

test('the first banner is reported to analytics only once, when it first becomes visible', async () => {
  const {update} = await setup([picture(1), picture(2)], {isVisible: false});
  expect(bannerView).not.toHaveBeenCalled();
  update({isVisible: true});
  update({isVisible: false});
  update({isVisible: true});
  expect(bannerView).toHaveBeenCalledTimes(1);
});

test('only clickable banners can be pressed, and `onBannerPress` gets their position, counted from 1', async () => {
  const onBannerPress = jest.fn();
  const inert = {...picture(1), noClick: true};
  // `no_click` in `params` takes precedence over `noClick`, so this banner can be pressed.
  const clickable = {...picture(2), noClick: true, params: {no_click: false}};
  await setup([inert, clickable], {onBannerPress});
  const pressed = screen.getAllByTestId('pressedImage');
  expect(pressed).toHaveLength(1);
  fireEvent.press(pressed[0] as never);
  // The clickable banner has index 1, so its position is 2, even though it is the only one that
  // can be pressed.
  expect(onBannerPress).toHaveBeenCalledWith(clickable, 2);
});

test('after the device is rotated, the banners are as wide as the window', async () => {
  await setup([picture(1), picture(2)]);
  const window = Dimensions.get('window');
  const turned = {...window, width: window.height, height: window.width};
  act(() => Dimensions.set({window: turned, screen: turned}));
  expect(StyleSheet.flatten(mockSeen.pager.style)?.width).toBe(turned.width);
  // `Dimensions` is global, so restore the window for the tests that follow.
  act(() => Dimensions.set({window, screen: window}));
});

test('if a banner has no title, screen readers announce the alternative text of its image', async () => {
  await setup([{...picture(1), title: '', alt: 'Садовые качели'}]);
  expect(screen.getByLabelText('Садовые качели')).toBeDefined();
});
