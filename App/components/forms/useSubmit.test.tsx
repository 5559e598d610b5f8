import {press, renderInApp} from 'App/components/renderInApp';
import {Button} from 'App/components/ui/buttons/Button';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {act, screen} from '@testing-library/react-native';
import {useSubmit} from './useSubmit';

const Tab = createBottomTabNavigator();
const state = {stuff: {isConnected: true}};

type Settings = Parameters<typeof useSubmit>[0];

/** Callbacks of the latest request, by the name of the button. `answer` calls one of them. */
const replies: Record<string, FormCallbacks<void>> = {};
const answer = (name: string, callback: keyof FormCallbacks = 'onSuccess') =>
  act(async () => {
    replies[name]?.[callback]?.({} as never);
    await new Promise(resolve => setTimeout(resolve));
  });
const onResult = jest.fn();

const Sender = ({name, ...settings}: {name: string} & Settings) => {
  const {send, isSending} = useSubmit(settings);
  return (
    <Button
      title={isSending ? `${name} ждёт` : name}
      onPress={() =>
        send<void>(
          reply => {
            replies[name] = reply;
          },
          {onSuccess: () => onResult(name), onFailure: () => onResult(`${name}: отказ`)},
        )
      }
    />
  );
};

const renderTabs = (settings: Settings) =>
  renderInApp(
    <Tab.Navigator>
      <Tab.Screen name="Первая">{() => <Sender name="Форма" {...settings} />}</Tab.Screen>
      <Tab.Screen name="Вторая">{() => null}</Tab.Screen>
    </Tab.Navigator>,
    {state},
  );

beforeEach(() => onResult.mockClear());

test.each([
  {
    name: 'with `responseAfterLeaving: "waits"`, a success is handled when the user returns to the page',
    responseAfterLeaving: 'waits',
    response: 'onSuccess',
    handledWhileAway: [],
    isBusyWhileAway: true,
    handledAfterReturn: ['Форма'],
  },
  {
    name: 'with `responseAfterLeaving: "waits"`, a failure is handled when the user returns to the page',
    responseAfterLeaving: 'waits',
    response: 'onFailure',
    handledWhileAway: [],
    isBusyWhileAway: true,
    handledAfterReturn: ['Форма: отказ'],
  },
  {
    name: 'with `responseAfterLeaving: "dropped"`, a response is ignored once the user has left, and the button works again',
    responseAfterLeaving: 'dropped',
    response: 'onSuccess',
    handledWhileAway: [],
    isBusyWhileAway: false,
    handledAfterReturn: [],
  },
  {
    name: 'with `responseAfterLeaving: "atOnce"`, a success is handled even while the user is on another page',
    responseAfterLeaving: 'atOnce',
    response: 'onSuccess',
    handledWhileAway: ['Форма'],
    isBusyWhileAway: false,
    handledAfterReturn: ['Форма'],
  },
  {
    name: 'with `responseAfterLeaving: "atOnce"`, a failure is handled when the user returns to the page',
    responseAfterLeaving: 'atOnce',
    response: 'onFailure',
    handledWhileAway: [],
    isBusyWhileAway: true,
    handledAfterReturn: ['Форма: отказ'],
  },
] as const)(
  '$name',
  async ({
    responseAfterLeaving,
    response,
    handledWhileAway,
    isBusyWhileAway,
    handledAfterReturn,
  }) => {
    renderTabs({responseAfterLeaving});
    await press('Форма', 'Вторая');
    await answer('Форма', response);
    expect(onResult.mock.calls.flat()).toEqual(handledWhileAway);
    expect(!!screen.queryByText('Форма ждёт', {includeHiddenElements: true})).toBe(isBusyWhileAway);
    await press('Первая');
    expect(onResult.mock.calls.flat()).toEqual(handledAfterReturn);
    expect(screen.getByText('Форма')).toBeTruthy();
  },
);

test('if the server rejects a form after the user has left its tab, the button of the message leads back to the form', async () => {
  const reopen = jest.fn();
  const {store} = renderTabs({failureAfterLeaving: {message: 'Не отправлено', reopen}});
  await press('Форма', 'Вторая');
  await answer('Форма', 'onFailure');
  const {buttonParams} = store.getState().stuff.snackbarData ?? {};
  act(() => buttonParams?.onPress?.());
  await act(() => new Promise(resolve => setTimeout(resolve)));
  expect(screen.getByText('Форма')).toBeTruthy();
  expect(onResult.mock.calls.flat()).toEqual(['Форма: отказ']);
  expect(reopen).not.toHaveBeenCalled();
});
