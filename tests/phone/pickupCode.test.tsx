import {secureStorage} from 'App/platform/secureStorage';
import AsyncStorage from '@react-native-async-storage/async-storage';
import {screen} from '@testing-library/react-native';
import {startApp} from './startApp';

jest.mock('App/platform/secureStorage', () => jest.requireActual('App/platform/secureStorage.web'));

test('who starts the app at a pickup point without a network still has the code', async () => {
  // What the last run has left
  const user = {id: 7, name: 'Анна'};
  await AsyncStorage.setItem('reducerVersion', '32.0');
  await AsyncStorage.setItem(
    'persist:primary',
    JSON.stringify({user: JSON.stringify({user}), settings: '{}', onboarding: '{}'}),
  );
  await secureStorage.set('pickup_code', JSON.stringify({pinCode: '0947', userId: 7}));
  Object.assign(globalThis, {
    sampleAnswers: {getManifest: {ok: false, problem: 'NETWORK_ERROR'}},
  });

  startApp();
  await screen.findByText('Получение заказа', undefined, {timeout: 2000});
  screen.getByText('Обновить');
});
