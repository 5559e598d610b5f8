import {fireEvent, screen, within} from '@testing-library/react-native';
import {startApp, tap} from './startApp';

/** By the server alone, such as after a change of password elsewhere. Who needs a user there is refused. */
const endSession = async (...refusing: string[]) => {
  const {respond} = await import('App/fixtures/respond');
  await respond('logout', []);
  const refusal = {ok: false, status: 401, problem: 'CLIENT_ERROR'};
  Object.assign(globalThis, {
    sampleAnswers: Object.fromEntries(refusing.map(name => [name, refusal])),
  });
};

const signInAgain = async () => {
  await screen.findByText('Вы вышли из аккаунта');
  Object.assign(globalThis, {sampleAnswers: undefined});
  await tap(screen.findAllByText('Войти').then(([button]) => button as never));
  fireEvent.changeText(await screen.findByLabelText('Email или телефон'), 'anna@tavimart.ru');
  fireEvent.changeText(screen.getByLabelText('Пароль'), '907153862');
  await tap(screen.findByTestId('login'));
};

test('in the checkout: its buyer signs in there, and goes on with his order', async () => {
  startApp();
  await tap(screen.findByTestId('TabCart'));
  await tap(screen.findByTestId('checkoutButton'));
  await tap(screen.findByText('Оставить'));
  await tap(screen.findByText('Перейти к данным получателя'));
  fireEvent.changeText(await screen.findByTestId('userNameInput'), 'Анна Петровна');
  await endSession('validateOrder');
  await tap(screen.findByText('Перейти к способам оплаты'));
  await signInAgain();
  await screen.findByDisplayValue('Анна Петровна');
  await tap(screen.findByText('Перейти к способам оплаты'));
  await tap(screen.findByText('Проверить детали заказа'));
  const total = within(await screen.findByTestId('cost-Итого'));
  await total.findByText(/^\d.*\d ₽$/);
});

test('in a form and in the profile: what was written is there again', async () => {
  startApp();
  await tap(screen.findByTestId('TabProfile'));
  await tap(screen.findByText('Сообщить о проблеме'));
  const text = 'Приложение закрывается, когда я открываю фотографии товара';
  fireEvent.changeText(await screen.findByTestId('issueReportMessage'), text);
  await endSession('sendIssueReport');
  await tap(screen.findByText('Отправить'));
  await signInAgain();
  await screen.findByDisplayValue(text);
});
