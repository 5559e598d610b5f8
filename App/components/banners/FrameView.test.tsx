import {renderInApp} from 'App/components/renderInApp';
import {TimeDelay} from 'App/config/TimeDelay';
import {getScreenSize} from 'App/theme/screenSize';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {View} from 'react-native';
import {FrameView} from './FrameView';

const VIDEOS = ['a', 'b'];
const Videos = () =>
  VIDEOS.map(youtubeId => (
    <FrameView key={youtubeId} item={{title: youtubeId, youtubeId}} number={1} style={undefined} />
  ));
const getPlaying = () =>
  screen.queryAllByTestId('videoPlayer').map(player => player.props.accessibilityLabel);
const play = (title: string) =>
  act(async () => void fireEvent.press(screen.getByLabelText(`Смотреть видео ${title}`)));

test('only one video plays at a time, and it stops once it is completely off the screen', async () => {
  jest.useFakeTimers();
  let top = 0;
  jest
    .spyOn(View.prototype, 'measure')
    .mockImplementation(callback => callback(0, 0, 280, 158, 16, top));
  const scrollTo = (offset: number) => {
    top = offset;
    act(() => jest.advanceTimersByTime(TimeDelay.delay1000));
  };
  renderInApp(<Videos />);
  await play('a');
  expect(getPlaying()).toEqual(['a']);
  await play('b');
  scrollTo(-150);
  expect(getPlaying()).toEqual(['b']);
  scrollTo(getScreenSize().height);
  expect(getPlaying()).toEqual([]);
});
