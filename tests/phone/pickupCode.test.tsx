import './persistedUser';
import {screen} from '@testing-library/react-native';
import {startApp} from './startApp';

// In Jest, the native storage stores nothing. The one for browsers keeps values in memory.
jest.mock('App/platform/secureStorage', () => jest.requireActual('App/platform/secureStorage.web'));

test('a user who starts the app without a network still sees their pickup code', async () => {
  startApp();
  await screen.findByText('Получение заказа');
  screen.getByText('Обновить');
});
