import {renderInApp} from 'App/components/renderInApp';
import {AppConfig} from 'App/config/AppConfig';
import {setInstance} from 'App/navigation/navigationHandle';
import {rootReducer} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {act, fireEvent, screen} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {Text} from 'react-native';
import {legacy_createStore as createStore} from 'redux';
import {PickupCodeContext, RetryButton} from './RetryButton';

type Situation = {connection?: string; problem?: string; hasCode?: boolean};

const show = (
  props: ComponentProps<typeof RetryButton>,
  {connection = 'wifi', problem = '', hasCode}: Situation = {},
) => {
  AppConfig.lastErrorResponse.problem = problem;
  const state = rootReducer(undefined, stuffActions.saveConnectionType(connection));
  renderInApp(
    <PickupCodeContext value={hasCode ? <Text>QR</Text> : null}>
      <RetryButton {...props} />
    </PickupCodeContext>,
    {store: createStore(() => state)},
  );
};

test.each<[string, boolean, ComponentProps<typeof RetryButton>, Situation]>([
  ['Обновите экран или зайдите позже', false, {}, {}],
  ['Обновите экран или зайдите позже', true, {}, {hasCode: true}],
  ['Обновите экран или зайдите позже', false, {isOnlyStub: true}, {hasCode: true}],
  ['Проверьте подключение к сети и обновите страницу.', false, {}, {problem: 'TIMEOUT_ERROR'}],
  ['Возможно у вас включен VPN, он тормозит работу приложения.', false, {}, {connection: 'vpn'}],
  ['Упс, пропал интернет :(', false, {}, {connection: 'none', problem: 'TIMEOUT_ERROR'}],
  // A guest must sign in even if a VPN slows the app down.
  [
    'Для просмотра страницы необходимо войти',
    false,
    {needLogin: true},
    {connection: 'vpn', hasCode: true},
  ],
  ['Нет данных', false, {title: 'Нет данных'}, {}],
])('explains %s', (text, withCode, props, situation) => {
  show(props, situation);
  screen.getByText(text);
  expect(!!screen.queryByText('QR')).toBe(withCode);
});

test('a retry updates the explanation of the failure', () => {
  const onPress = jest.fn(() => {
    AppConfig.lastErrorResponse.problem = 'TIMEOUT_ERROR';
  });
  show({onPress});
  fireEvent.press(screen.getByText('Обновить'));
  expect(onPress).toHaveBeenCalledTimes(1);
  screen.getByText('Медленный интернет');
});

test('retries automatically when the connection returns, but not when it is lost', () => {
  const store = createStore(rootReducer);
  const change = (isConnected: boolean) =>
    act(() => void store.dispatch(stuffActions.saveConnectionStatus(isConnected)));
  const onPress = jest.fn();
  renderInApp(<RetryButton onPress={onPress} />, {store});
  change(false);
  expect(onPress).not.toHaveBeenCalled();
  change(true);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('shows a loader instead of the sign-in button while the user is loading', () => {
  const store = createStore(rootReducer);
  store.dispatch(userActions.userRequest());
  renderInApp(<RetryButton needLogin />, {store});
  screen.getByLabelText('Загрузка');
  expect(screen.queryByText('Войти')).toBeNull();
  act(() => void store.dispatch(userActions.userFailure()));
  screen.getByText('Войти');
});

test('opens the sign-in screen only if navigation is available', () => {
  const navigate = jest.fn();
  setInstance({navigate} as unknown as Parameters<typeof setInstance>[0]);
  show({needLogin: true, withoutNavigation: true});
  fireEvent.press(screen.getByText('Войти'));
  expect(navigate).not.toHaveBeenCalled();
  screen.unmount();
  show({needLogin: true});
  fireEvent.press(screen.getByText('Войти'));
  expect(navigate).toHaveBeenCalledWith('SignScreens', {screen: 'Login'});
  setInstance();
});
