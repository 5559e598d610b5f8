import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {renderInApp} from 'App/components/renderInApp';
import type {Carousel} from 'App/components/ui/carousel/Carousel';
import type {ImageViewer} from 'App/components/ui/images/ImageViewer';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {type ComponentProps, createRef} from 'react';
import {ImageSwiper} from './ImageSwiper';
import {type VideoCoverControls, withVideoCoverControls} from './withVideoCoverControls';

type CarouselProps = ComponentProps<typeof Carousel>;

/** Current page, and the props of the mocked `Carousel` and `ImageViewer`. */
const mockPager = {
  carousel: undefined as CarouselProps | undefined,
  viewer: undefined as ComponentProps<typeof ImageViewer> | undefined,
  page: 0,
  turnTo: (next: number) => {
    const previous = mockPager.page;
    mockPager.page = next;
    mockPager.carousel?.onPageBeingChanged?.(next);
    mockPager.carousel?.onAnimateNextPage?.(next, previous);
  },
};
const {turnTo} = mockPager;

jest.mock('App/components/ui/carousel/Carousel', () => ({
  Carousel: (props: CarouselProps) => {
    mockPager.carousel = props;
    if (props.ref && 'current' in props.ref) {
      props.ref.current = {animateToPage: mockPager.turnTo, handleAnimateNextPage: () => undefined};
    }
    return props.children;
  },
}));
jest.mock('App/components/ui/images/ImageViewer', () => ({
  ImageViewer: (props: ComponentProps<typeof ImageViewer>) => {
    mockPager.viewer = props;
    return null;
  },
}));
jest.mock('./CoverPlayer', () => ({CoverPlayer: () => null}));
jest.mock('App/analytics/logEvent', () => ({logEvent: jest.fn(), recordError: jest.fn()}));

const photos = ['a.jpg', {url_part: 'https://example.com/b/'}, 'c.jpg'];

const renderGallery = (props: ComponentProps<typeof ImageSwiper>) => {
  mockPager.page = props.videoCoverUrl ? 1 : 0;
  const {store} = startTestStore({});
  const controls = createRef<VideoCoverControls>();
  const Card = withVideoCoverControls<object>(({onImageSwiperRef, onVideoRef}) => (
    <ImageSwiper ref={onImageSwiperRef} onVideoRef={onVideoRef} photos={photos} {...props} />
  ));
  renderInApp(<Card ref={controls} />, {store});
  return controls;
};

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(IvuAnalytics, 'photo').mockReturnValue();
});

const getReports = () =>
  jest.mocked(IvuAnalytics.photo).mock.calls.map(([, number, mode]) => [number, mode]);

test('a single photo is shown without a carousel', () => {
  renderGallery({photos: [], img: 'a.jpg'});
  expect(mockPager.carousel).toBeUndefined();
  expect(screen.getByTestId('itemViewScreenImage-0')).toBeTruthy();
});

test('a press on a photo opens it full screen, and the gallery follows the swipes of the full-screen viewer', async () => {
  const video = {video: 'v.mp4', shouldShowVideo: true};
  renderGallery({...video, photos3d: ['1', '2'], itemSid: 5});
  await act(async () => fireEvent.press(screen.getByLabelText('Фото 2 из 3')));
  expect(mockPager.viewer).toMatchObject({
    index: 1,
    imageUrls: ['a.jpg', 'https://example.com/b/700.jpg', 'c.jpg'],
  });
  act(() => mockPager.viewer?.onZoomedIndexChange?.(2, 1));
  expect(mockPager.page).toBe(4);
  act(() => mockPager.viewer?.onCancel());
  expect(getReports()).toEqual([
    [2, 2],
    [4, 2],
    [5, 1],
  ]);
});

test('viewed photos are reported to analytics with their number, counted from 1 and without the video', () => {
  renderGallery({itemSid: 5});
  act(() => turnTo(1));
  expect(getReports()).toEqual([
    [1, 1],
    [2, 1],
  ]);
  jest.clearAllMocks();
  renderGallery({itemSid: 5, video: 'v.mp4', shouldShowVideo: true});
  act(() => turnTo(1));
  act(() => turnTo(0));
  expect(getReports()).toEqual([[1, 1]]);
});

test('a list can play the cover video of an item and is notified when it ends, and only swipes by the user are reported to analytics', async () => {
  const onPlayVideo = jest.fn();
  const onStopVideo = jest.fn();
  const list = {itemId: 7, listType: 'cards', onPlayVideo, onStopVideo};
  const controls = renderGallery({videoCoverUrl: 'cover.mp4', ...list});
  const moveOn = jest.fn();
  const onEnd = jest.fn(() => moveOn);

  await act(async () => controls.current?.playVideo(onEnd));
  expect(mockPager.page).toBe(0);
  expect(onPlayVideo).toHaveBeenCalledWith(7);
  act(() => controls.current?.stopVideo());
  expect(mockPager.page).toBe(1);
  expect(onStopVideo).toHaveBeenCalledWith(7);
  expect(onEnd).toHaveBeenCalledWith();
  expect(moveOn).toHaveBeenCalledTimes(1);

  // Only swipes by the user are reported.
  expect(logEvent).not.toHaveBeenCalled();
  act(() => mockPager.carousel?.onScrollBeginDrag?.());
  act(() => turnTo(2));
  expect(logEvent).toHaveBeenCalledWith('swipe_image_from_list', {
    external: {listType: 'cards', indexImage: 2, itemId: 7},
  });
});

test('if an item has no cover video, the list can play the next video at once', () => {
  const moveOn = jest.fn();
  const onEnd = jest.fn(() => moveOn);
  renderGallery({}).current?.playVideo(onEnd);
  expect(onEnd).toHaveBeenCalledWith(true);
  expect(moveOn).toHaveBeenCalled();
});
