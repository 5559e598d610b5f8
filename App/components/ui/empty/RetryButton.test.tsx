/*
 * Checks how the retry screen chooses its explanation, retries, and asks guests to sign in. The
 * cause of a failure comes partly from a global field of `AppConfig` and partly from the Redux
 * state, and both are set before rendering because the component chooses its first explanation
 * when it mounts. Tests in which the state changes later create a real store, while the others use
 * a helper with a fixed state.
 */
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

/**
 * What the component learns from outside its props: the connection type, the problem of the last
 * response and whether there is a pickup code.
 */
type Situation = {connection?: string; problem?: string; hasCode?: boolean};

const show = (
  props: ComponentProps<typeof RetryButton>,
  {connection = 'wifi', problem = '', hasCode}: Situation = {},
) => {
  // This global field outlives a test, so each call sets it again. Otherwise a `TIMEOUT_ERROR`
  // from one case would change the explanation in the next.
  AppConfig.lastErrorResponse.problem = problem;
  // The reducer starts from its initial state and applies one action. The store below returns this
  // state whatever is dispatched, so nothing can change the situation after mounting.
  const state = rootReducer(undefined, stuffActions.saveConnectionType(connection));
  renderInApp(
    <PickupCodeContext value={hasCode ? <Text>QR</Text> : null}>
      <RetryButton {...props} />
    </PickupCodeContext>,
    {store: createStore(() => state)},
  );
};

type Explanation = {
  name: string;
  props?: ComponentProps<typeof RetryButton>;
  situation?: Situation;
  text: string;
  /**
   * False if left out, so those cases also check that the code is absent.
   */
  withCode?: boolean;
};

// The cases also fix the priority of the reasons: signing in comes before a VPN, and a lost
// connection comes before `TIMEOUT_ERROR`. A slow connection and a VPN have the same title, so
// those cases look for the description instead.
test.each<Explanation>([
  {name: 'an unknown error', text: 'Обновите экран или зайдите позже'},
  {
    name: 'an unknown error and shows the pickup code',
    situation: {hasCode: true},
    text: 'Обновите экран или зайдите позже',
    withCode: true,
  },
  {
    name: 'an unknown error without the pickup code if `isOnlyStub` is set',
    props: {isOnlyStub: true},
    situation: {hasCode: true},
    text: 'Обновите экран или зайдите позже',
  },
  {
    name: 'a slow connection',
    situation: {problem: 'TIMEOUT_ERROR'},
    text: 'Проверьте подключение к сети и обновите страницу.',
  },
  {
    name: 'that a VPN may be slow',
    situation: {connection: 'vpn'},
    text: 'Возможно у вас включен VPN, он тормозит работу приложения.',
  },
  {
    name: 'a lost connection',
    situation: {connection: 'none', problem: 'TIMEOUT_ERROR'},
    text: 'Упс, пропал интернет :(',
  },
  {
    name: 'that a guest must sign in, even with a VPN',
    props: {needLogin: true},
    situation: {connection: 'vpn', hasCode: true},
    text: 'Для просмотра страницы необходимо войти',
  },
  {name: 'the error with a custom title', props: {title: 'Нет данных'}, text: 'Нет данных'},
])('the retry screen explains $name', ({props = {}, situation, text, withCode = false}) => {
  show(props, situation);
  screen.getByText(text);
  expect(!!screen.queryByText('QR')).toBe(withCode);
});

test('if a retry fails for another reason, the explanation changes', () => {
  // Changes the problem during the press. The component calls `onPress` first and explains the
  // failure again right after it, so it already sees the new value.
  const onPress = jest.fn(() => {
    AppConfig.lastErrorResponse.problem = 'TIMEOUT_ERROR';
  });
  show({onPress});
  fireEvent.press(screen.getByText('Обновить'));
  expect(onPress).toHaveBeenCalledTimes(1);
  screen.getByText('Медленный интернет');
});

test('a failed request is retried automatically when the connection returns, but not when it is lost', () => {
  // A real store, because the connection has to change while the component is mounted.
  const store = createStore(rootReducer);
  // `act` applies the resulting updates and effects before the next check. `void` discards the
  // action that `dispatch` returns.
  const change = (isConnected: boolean) =>
    act(() => void store.dispatch(stuffActions.saveConnectionStatus(isConnected)));
  const onPress = jest.fn();
  renderInApp(<RetryButton onPress={onPress} />, {store});
  change(false);
  expect(onPress).not.toHaveBeenCalled();
  change(true);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test("while the user's data is loading, the retry screen shows a loader instead of the sign-in button", () => {
  const store = createStore(rootReducer);
  // Dispatched before rendering, so the first render already finds the user's data loading.
  store.dispatch(userActions.userRequest());
  renderInApp(<RetryButton needLogin />, {store});
  screen.getByLabelText('Загрузка');
  expect(screen.queryByText('Войти')).toBeNull();
  // A failure ends the loading too, so the guest gets the sign-in button.
  act(() => void store.dispatch(userActions.userFailure()));
  screen.getByText('Войти');
});

test('the sign-in button of the retry screen opens the sign-in screen, except with `withoutNavigation`', () => {
  const navigate = jest.fn();
  setInstance({navigate} as unknown as Parameters<typeof setInstance>[0]);
  // A handle is registered here, but the component doesn't use it with this prop, so the button is
  // still drawn and its press calls nothing.
  show({needLogin: true, withoutNavigation: true});
  fireEvent.press(screen.getByText('Войти'));
  expect(navigate).not.toHaveBeenCalled();
  screen.unmount();
  show({needLogin: true});
  fireEvent.press(screen.getByText('Войти'));
  expect(navigate).toHaveBeenCalledWith('SignScreens', {screen: 'Login'});
  setInstance();
});
