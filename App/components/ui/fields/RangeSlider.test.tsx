import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {GestureDetector, type PanGesture, State} from 'react-native-gesture-handler';
import {fireGestureHandler} from 'react-native-gesture-handler/jest-utils';
import {type Range, RangeSlider} from './RangeSlider';

const TRACK = 100;
const THUMB = 24;
const onRelease = jest.fn();

const Slider = ({start}: {start: Range}) => {
  const [value, setValue] = useState(start);
  return (
    <RangeSlider
      min={0}
      max={1000}
      step={100}
      value={value}
      onChange={setValue}
      onRelease={onRelease}
    />
  );
};

const drag = (from: number, to: number) =>
  act(async () => {
    const {gesture} = screen.UNSAFE_getByType(GestureDetector).props;
    const [x, translationX] = [to + THUMB / 2, to - from];
    fireGestureHandler<PanGesture>(gesture, [
      {state: State.BEGAN, x: from + THUMB / 2, translationX: 0},
      {state: State.ACTIVE, x: from + THUMB / 2, translationX: 0},
      {state: State.ACTIVE, x, translationX},
      {state: State.END, x, translationX},
    ]);
  });

test.each<[string, Range, [from: number, to: number], Range]>([
  ['moves the nearest thumb, in steps', [200, 800], [25, 42], [400, 800]],
  ['stops a thumb at the other thumb', [200, 800], [75, 5], [200, 200]],
  ['stops a thumb at the end of the track', [200, 800], [80, 130], [200, 1000]],
  [
    'to the right moves the upper thumb if both thumbs are at the same place',
    [500, 500],
    [50, 70],
    [500, 700],
  ],
  [
    'to the left moves the lower thumb if both thumbs are at the same place',
    [500, 500],
    [50, 30],
    [300, 500],
  ],
])('a drag %s', async (_name, start, [from, to], released) => {
  render(<Slider start={start} />);
  fireEvent(screen.getByTestId('rangeSlider', {includeHiddenElements: true}), 'layout', {
    nativeEvent: {layout: {width: TRACK + THUMB}},
  });
  // Wait until the gesture has its new handlers.
  await act(async () => undefined);
  await drag(from, to);
  expect(onRelease).toHaveBeenLastCalledWith(released);
});
