/*
 * Tests the banner video with a mocked player and a mocked `fetch`. `setup` renders the video as
 * playing and lets the file check finish; the tests then send player statuses by hand and read the
 * state that the component left in the shared `mockPlayer`.
 */
import {renderInApp} from 'App/components/renderInApp';
import {act} from '@testing-library/react-native';
import {BannerVideo} from './BannerVideo';

type Status = {status: string};

const mockPlayer = {
  duration: 7.5,
  isRunning: false,
  currentTime: 3,
  // Does nothing until the component subscribes; `addListener` then puts the component's listener
  // here.
  notify: (_status: Status) => {},
  addListener: (_event: string, listener: (status: Status) => void) => {
    mockPlayer.notify = listener;
    return {remove: () => undefined};
  },
  play: () => {
    mockPlayer.isRunning = true;
  },
  pause: () => {
    mockPlayer.isRunning = false;
  },
};
jest.mock('App/platform/pictures/video', () => ({
  useVideoPlayer: () => mockPlayer,
  VideoView: () => null,
}));

const setup = async (file: {status?: number; size?: number} = {}) => {
  const headers = new Headers({'content-length': `${file.size ?? 1000}`});
  jest.spyOn(global, 'fetch').mockResolvedValue({status: file.status ?? 200, headers} as Response);
  const handlers = {onReady: jest.fn(), onFail: jest.fn()};
  const renderVideo = (isPlaying: boolean) => (
    <BannerVideo uri="https://example.com/1.mp4" isPlaying={isPlaying} {...handlers} />
  );
  const {rerender} = renderInApp(renderVideo(true));
  // Lets the promise of the mocked `fetch` settle, so that the file check is over before a test
  // sends a status.
  await act(async () => undefined);
  return {
    ...handlers,
    setIsPlaying: (isPlaying: boolean) => rerender(renderVideo(isPlaying)),
    change: (status: string) => act(() => mockPlayer.notify({status})),
  };
};

test('the video of a banner plays as soon as it is ready, and rewinds to its start when it is stopped', async () => {
  const {onReady, onFail, change, setIsPlaying} = await setup();
  expect(mockPlayer.isRunning).toBe(false);
  change('readyToPlay');
  change('loading');
  change('readyToPlay');
  // The duration of 7.5 seconds arrives as 7500 milliseconds, and the second `readyToPlay` doesn't
  // report it again.
  expect(onReady.mock.calls).toEqual([[7500]]);
  expect(mockPlayer.isRunning).toBe(true);

  // Move away from the start again, because the component already rewound the player while it
  // wasn't ready.
  mockPlayer.currentTime = 3;
  setIsPlaying(false);
  expect(mockPlayer).toMatchObject({isRunning: false, currentTime: 0});
  expect(onFail).not.toHaveBeenCalled();
});

// The first two files fail in the size and status check, since `loading` triggers nothing. The
// third passes it with status 200 and 1000 bytes, and fails through the player's `error`.
test.each([
  ['is missing', {status: 404}, 'loading'],
  ['is too large', {size: 1_000_001}, 'loading'],
  ['is broken', {}, 'error'],
])('a banner video calls `onFail` if its file %s', async (_name, file, status) => {
  const {onFail, change} = await setup(file);
  change(status);
  expect(onFail).toHaveBeenCalledTimes(1);
});
