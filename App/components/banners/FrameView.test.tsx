import {renderInApp} from 'App/components/renderInApp';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {FrameView} from './FrameView';

const VIDEOS = ['a', 'b'];
const draw = (inSight: string[]) => (
  <>
    {VIDEOS.map(youtubeId => (
      <FrameView
        key={youtubeId}
        item={{title: youtubeId, youtubeId}}
        number={1}
        isInSight={inSight.includes(youtubeId)}
        style={undefined}
      />
    ))}
  </>
);
const getPlaying = () =>
  screen.queryAllByTestId('videoPlayer').map(player => player.props.accessibilityLabel);
const play = (title: string) =>
  act(async () => void fireEvent.press(screen.getByLabelText(`Смотреть видео ${title}`)));

test('one video plays at a time, and only while the buyer sees it', async () => {
  const {rerender} = renderInApp(draw(VIDEOS));
  await play('a');
  expect(getPlaying()).toEqual(['a']);
  await play('b');
  expect(getPlaying()).toEqual(['b']);
  rerender(draw(['a']));
  expect(getPlaying()).toEqual([]);
});
