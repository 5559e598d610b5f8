import {renderInApp} from 'App/components/renderInApp';
import {act, screen, waitFor} from '@testing-library/react-native';
import {StyleSheet, Text} from 'react-native';
import {type PinchGesture, State} from 'react-native-gesture-handler';
import {fireGestureHandler, getByGestureTestId} from 'react-native-gesture-handler/jest-utils';
import {PinchableBox, RaisableCell} from './PinchableBox';

const getZIndex = () => StyleSheet.flatten(screen.getByTestId('cell').props.style)?.zIndex;

test('a photo covers its neighbours while the user zooms it with two fingers', async () => {
  const onZoomed = jest.fn();
  renderInApp(
    <RaisableCell testID="cell">
      <PinchableBox onZoomed={onZoomed}>
        <Text>Фото</Text>
      </PinchableBox>
    </RaisableCell>,
  );
  const zIndexes: unknown[] = [getZIndex()];
  await act(async () =>
    fireGestureHandler<PinchGesture>(getByGestureTestId('pinch'), [
      {state: State.BEGAN},
      {state: State.ACTIVE, scale: 1, focalX: 10, focalY: 10},
      {state: State.ACTIVE, scale: 2, focalX: 10, focalY: 10},
    ]),
  );
  zIndexes.push(getZIndex());
  await waitFor(() => expect(getZIndex()).toBeUndefined());
  expect(zIndexes).toEqual([undefined, 20]);
  expect(onZoomed).toHaveBeenCalledTimes(1);
});
