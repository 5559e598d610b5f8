import './persistedUser';
import {screen} from '@testing-library/react-native';
import {startApp} from './startApp';

jest.mock('App/platform/secureStorage', () => jest.requireActual('App/platform/secureStorage.web'));

test('who starts the app at a pickup point without a network still has the code', async () => {
  startApp();
  await screen.findByText('Получение заказа');
  screen.getByText('Обновить');
});
