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
  {
    title: "passes the user's location to `onPress`",
    find: async () => position,
    passedOn: [position],
  },
  {
    title: "passes the last known location to `onPress` if the current one can't be determined",
    find: failing,
    lastKnown: stale,
    passedOn: [stale],
  },
  {title: 'calls `onError` if there is no location at all', find: failing, errors: 1},
  {
    title: 'explains why the app needs the permission if the user has denied it',
    isDenied: true,
    find: failing,
    explanations: 1,
  },
])(
  'a press on the location button $title',
  async ({isDenied, find, lastKnown = null, passedOn = [], errors = 0, explanations = 0}) => {
    library.requestForegroundPermissionsAsync.mockResolvedValue({granted: !isDenied} as never);
    library.getCurrentPositionAsync.mockImplementation(find);
    library.getLastKnownPositionAsync.mockResolvedValue(lastKnown);
    const alert = jest.spyOn(Alert, 'alert').mockReset().mockImplementation();
    const [onPress, onError] = [jest.fn(), jest.fn()];
    renderInApp(<MyLocation onPress={onPress} onError={onError} pageType="map_address" />);
    await act(async () => fireEvent.press(screen.getByLabelText('Мое местоположение')));
    expect(onPress.mock.calls.flat()).toEqual(passedOn);
    expect(onError).toHaveBeenCalledTimes(errors);
    expect(alert).toHaveBeenCalledTimes(explanations);
  },
);
