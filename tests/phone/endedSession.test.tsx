import {fireEvent, screen, within} from '@testing-library/react-native';
import {startApp, tap} from './startApp';

const ANNA = {mail: 'anna@tavimart.ru', password: '907153862'};
const OLGA = {mail: 'olga@tavimart.ru', password: '271828'};

/**
 * Ends the session only on the server, as a password change on another device does. The given API
 * methods then return an error.
 */
const endSession = async (...rejectedMethods: string[]) => {
  const {respond} = await import('App/fixtures/respond');
  await respond('logout', []);
  const rejection = {ok: false, status: 401, problem: 'CLIENT_ERROR'};
  Object.assign(globalThis, {
    sampleAnswers: Object.fromEntries(rejectedMethods.map(name => [name, rejection])),
  });
};

const signIn = async ({mail, password}: typeof ANNA) => {
  await screen.findAllByText('Вы вышли из аккаунта');
  Object.assign(globalThis, {sampleAnswers: undefined});
  await tap(screen.findAllByText('Войти').then(([button]) => button as never));
  fireEvent.changeText(await screen.findByLabelText('Email или телефон'), mail);
  fireEvent.changeText(screen.getByLabelText('Пароль'), password);
  await tap(screen.findByTestId('login'));
};

const loseSessionInCheckout = async () => {
  startApp();
  await tap(screen.findByTestId('TabCart'));
  await tap(screen.findByTestId('checkoutButton'));
  await tap(screen.findByText('Оставить'));
  await tap(screen.findByText('Перейти к данным получателя'));
  fireEvent.changeText(await screen.findByTestId('userNameInput'), 'Анна Петровна');
  await endSession('validateOrder');
  await tap(screen.findByText('Перейти к способам оплаты'));
};

test('after the session ends in the checkout, the same user signs in and continues the order', async () => {
  await loseSessionInCheckout();
  await signIn(ANNA);
  await screen.findByDisplayValue('Анна Петровна');
  await tap(screen.findByText('Перейти к способам оплаты'));
  await tap(screen.findByText('Проверить детали заказа'));
  await screen.findByText(/Складская, 12/);
  const total = within(await screen.findByTestId('cost-Итого'));
  await total.findByText(/^\d.*\d ₽$/);

  await tap(screen.findByText('Использовать промокод'));
  fireEvent.changeText(await screen.findByLabelText('Ваш промокод'), 'PERVIY300');
  await endSession('validatePromoCode');
  await tap(screen.findByText('Применить'));
  await signIn(ANNA);
  await screen.findByLabelText('Ваш промокод');
});

test('after the session ends in a form, the typed text is back once the user has signed in', async () => {
  startApp();
  await tap(screen.findByTestId('TabProfile'));
  await tap(screen.findByText('Сообщить о проблеме'));
  const text = 'Приложение закрывается, когда я открываю фотографии товара';
  fireEvent.changeText(await screen.findByTestId('issueReportMessage'), text);
  await endSession('sendIssueReport');
  await tap(screen.findByText('Отправить'));
  await signIn(ANNA);
  await screen.findByDisplayValue(text);
});

test('after the session ends, a user can sign in again from their profile', async () => {
  startApp();
  await screen.findByText('Хиты продаж');
  await endSession();
  await tap(screen.findByTestId('TabProfile'));
  await signIn(ANNA);
  await screen.findByText('Настройки профиля');
});

test('after the session ends in the checkout, another user gets their own cart and a new order', async () => {
  await loseSessionInCheckout();
  await signIn(OLGA);
  await tap(screen.findByTestId('checkoutButton'));
  await tap(screen.findByText('Оформить заказ'));
  await tap(screen.findByText('Перейти к данным получателя'));
  await screen.findByDisplayValue('Ольга Крылова');
});
