/*
 * Drives the 360° viewer through its pan gesture and checks which frame is visible after each
 * drag, and when the hint goes away.
 */
import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {type PanGesture, State} from 'react-native-gesture-handler';
import {fireGestureHandler, getByGestureTestId} from 'react-native-gesture-handler/jest-utils';
import ImageViewer3dScreen from './ImageViewer3dScreen';

// Plain text replaces the animation, so that `hasHint` can search the rendered tree for it.
jest.mock('App/components/ui/images/LottieView', () => ({LottieView: () => 'Подсказка'}));

/** Contains a photo twice, because the server may send such lists. */
const photos = ['0.jpg', '1.jpg', '2.jpg', '1.jpg'];

/**
 * Looks frames up by index, because a file name that occurs twice couldn't tell them apart. Gives
 * -1 if all are transparent.
 */
const getShown = () =>
  photos.findIndex(
    (_photo, index) =>
      StyleSheet.flatten(screen.getByTestId(`frame-${index}`).props.style).opacity !== 0,
  );

const hasHint = () => JSON.stringify(screen.toJSON()).includes('Подсказка');

/** Drags to these horizontal positions. Every 6 points show the next photo. */
const drag = (...positions: number[]) =>
  act(async () =>
    fireGestureHandler<PanGesture>(getByGestureTestId('turn'), [
      {state: State.BEGAN},
      {state: State.ACTIVE, translationX: 0},
      ...positions.map(translationX => ({state: State.ACTIVE, translationX})),
      {state: State.END, translationX: positions.at(-1)},
    ]),
  );

test('dragging the 360° view of an item switches its photos one by one, starting where the last drag ended', async () => {
  const props = {route: {params: {photos}}, navigation: {goBack: jest.fn()}};
  renderInApp(<ImageViewer3dScreen {...(props as unknown as ScreenProps<'ImageViewer3d'>)} />);
  // The viewer ignores drags until its images are ready, so report each frame as loaded first.
  for (const [index] of photos.entries()) {
    fireEvent(screen.getByTestId(`frame-${index}`), 'loadEnd');
  }
  const visiblePhotos = [getShown()];
  // 5 points are less than one step, so neither the photo nor the hint changes.
  await drag(5);
  visiblePhotos.push(getShown());
  expect(hasHint()).toBe(true);
  // Turns by one photo and back. The rotation ends at 0, but the hint stays away.
  await drag(6, 0);
  expect(hasHint()).toBe(false);
  // One step to the right gives rotation -1, which wraps to index 3 of 4.
  await drag(6);
  visiblePhotos.push(getShown());
  // Passes 0, 1 and 2 steps. Added to the earlier -1, the rotation ends at 1.
  await drag(-4, -8, -12);
  visiblePhotos.push(getShown());
  expect(visiblePhotos).toEqual([0, 0, 3, 1]);
});
