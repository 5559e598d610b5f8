import {renderInApp} from 'App/components/renderInApp';
import {act, fireEvent, screen} from '@testing-library/react-native';
import * as location from 'expo-location';
import {Alert} from 'react-native';
import {MyLocation} from './MyLocation';

jest.mock('expo-location');
const library = jest.mocked(location);

const position = {coords: {latitude: 56.8, longitude: 60.6}} as location.LocationObject;
const stale = {coords: {latitude: 1, longitude: 2}} as location.LocationObject;
const failing = async () => {
  throw new Error('No satellites');
};

test.each([
  ["passes on the user's location", true, async () => position, null, [position], 0, 0],
  [
    "passes on the last known location if the current one can't be determined",
    true,
    failing,
    stale,
    [stale],
    0,
    0,
  ],
  ['reports an error if there is no location at all', true, failing, null, [], 1, 0],
  [
    'explains why the app needs the permission if the user has denied it',
    false,
    failing,
    null,
    [],
    0,
    1,
  ],
])('%s', async (_name, granted, find, last, places, errors, explanations) => {
  library.requestForegroundPermissionsAsync.mockResolvedValue({granted} as never);
  library.getCurrentPositionAsync.mockImplementation(find);
  library.getLastKnownPositionAsync.mockResolvedValue(last);
  const alert = jest.spyOn(Alert, 'alert').mockReset().mockImplementation();
  const [onPress, onError] = [jest.fn(), jest.fn()];
  renderInApp(<MyLocation onPress={onPress} onError={onError} pageType="map_address" />);
  await act(async () => fireEvent.press(screen.getByLabelText('Мое местоположение')));
  expect(onPress.mock.calls.flat()).toEqual(places);
  expect(onError).toHaveBeenCalledTimes(errors);
  expect(alert).toHaveBeenCalledTimes(explanations);
});
