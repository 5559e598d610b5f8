import './persistedOnboarding';
import {getHandlers} from 'App/components/handlers/handlersHandle';
import {memory} from 'App/fixtures/shop/memory';
import {getInstance} from 'App/navigation/navigationHandle';
import {screen, waitFor} from '@testing-library/react-native';
import {startApp, tap} from './startApp';

// Only guests can open the sign-in screen.
memory.isSignedIn = false;

const openStory = async () => {
  startApp();
  await screen.findByText('Хиты продаж');
  getInstance()?.navigate('Story', {screen: 'Story', params: {page: 0}});
  await screen.findByTestId('storiesContainer');
};

const askToSignIn = async () => {
  getInstance()?.navigate('SignScreens', {screen: 'Login'});
  await screen.findByTestId('screenLogin');
};

test('if an item was opened from a story, its 360° view and the sign-in open in front of the item', async () => {
  await openStory();
  getInstance()?.push('ItemView', {itemId: 3500140});
  await tap(screen.findByLabelText('3d'));
  await tap(screen.findByTestId('closeImageViewer3d'));
  await askToSignIn();
  getInstance()?.navigate('SignUp', {pageType: 'registrate'});
  await screen.findByText('Зарегистрироваться');
});

test('if a guest signs in from the form for rating an order, the sign-in opens in front of the form', async () => {
  startApp();
  await screen.findByText('Хиты продаж');
  const orderID = memory.orders[0]?.id as number;
  getInstance()?.navigate('OrderInfo', {screen: 'OrderInfo', params: {orderID}});
  await waitFor(() => expect(getInstance()?.getCurrentRoute()?.params).toMatchObject({orderID}));
  getInstance()?.push('OrderFeedbackForm', {orderID});
  await screen.findByText('Вы не авторизованы');
  await tap(screen.findByText('Войти'));
  await screen.findByTestId('screenLogin');
});

test('if a category was opened from a story, sheets open in front of the category, even while the sign-in closes', async () => {
  await openStory();
  getInstance()?.push('Category', {categoryId: 687});
  await tap(screen.findByText('Понятно'));
  await askToSignIn();
  getInstance()?.goBack();
  getHandlers()?.('modal', {type: 'Text', params: {text: 'Добавлено'}});
  await screen.findByText('Добавлено');
});
