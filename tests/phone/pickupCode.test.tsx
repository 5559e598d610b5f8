import './persistedUser';
import {screen} from '@testing-library/react-native';
import {startApp} from './startApp';

jest.mock('App/platform/secureStorage', () => jest.requireActual('App/platform/secureStorage.web'));

test('a user who starts the app without a network still sees their pickup code', async () => {
  startApp();
  await screen.findByText('Получение заказа');
  screen.getByText('Обновить');
});
