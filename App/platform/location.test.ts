import * as location from 'expo-location';
import {type Position, requestPosition} from './location';

jest.mock('expo-location');
jest.mock('./devicePosition', () => jest.requireActual('./devicePosition.android'));

type Listener = (position: Position) => void;
const mockListeners = new Set<Listener>();
/** Like the real library, calls a new listener with the last known position at once. */
const mockPhone = {
  last: undefined as Position | undefined,
  addListener: (listener: Listener) => {
    mockListeners.add(listener);
    if (mockPhone.last) {
      listener(mockPhone.last);
    }
  },
  removeListener: (listener: Listener) => mockListeners.delete(listener),
};
jest.mock('@maplibre/maplibre-react-native', () => ({LocationManager: mockPhone}));

test('without Google services, Android determines the position again each time, and gives up after 10 seconds', async () => {
  jest.useFakeTimers();
  const library = jest.mocked(location);
  library.requestForegroundPermissionsAsync.mockResolvedValue({granted: true} as never);
  library.getCurrentPositionAsync.mockRejectedValue(new Error('API_NOT_CONNECTED'));
  library.getLastKnownPositionAsync.mockRejectedValue(new Error('API_NOT_CONNECTED'));
  library.hasServicesEnabledAsync.mockResolvedValue(true);

  for (const latitude of [55, 56]) {
    const found = requestPosition();
    await jest.advanceTimersByTimeAsync(3000);
    mockPhone.last = {coords: {latitude, longitude: 60}};
    for (const listener of mockListeners) {
      listener(mockPhone.last);
    }
    expect(await found).toBe(mockPhone.last);
    expect(mockListeners.size).toBe(0);
  }

  const unknown = requestPosition();
  await jest.advanceTimersByTimeAsync(10000);
  expect(await unknown).toBe('unavailable');
  expect(mockListeners.size).toBe(0);
});
