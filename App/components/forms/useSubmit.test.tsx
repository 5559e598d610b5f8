import {press, renderInApp} from 'App/components/renderInApp';
import {Button} from 'App/components/ui/buttons/Button';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {act, screen} from '@testing-library/react-native';
import {useSubmit} from './useSubmit';

const Tab = createBottomTabNavigator();
const state = {stuff: {isConnected: true}};

type Kind = Parameters<typeof useSubmit>[0];

/** Callbacks of the latest request, by the name of the button. `answer` calls one of them. */
const replies: Record<string, FormCallbacks<void>> = {};
const answer = (name: string, end: keyof FormCallbacks = 'onSuccess') =>
  act(async () => {
    replies[name]?.[end]?.({} as never);
    await new Promise(resolve => setTimeout(resolve));
  });
const onResult = jest.fn();

const Sender = ({name, ...kind}: {name: string} & Kind) => {
  const {send, isSending} = useSubmit(kind);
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

const renderTabs = (kind: Kind) =>
  renderInApp(
    <Tab.Navigator>
      <Tab.Screen name="Первая">{() => <Sender name="Форма" {...kind} />}</Tab.Screen>
      <Tab.Screen name="Вторая">{() => null}</Tab.Screen>
    </Tab.Navigator>,
    {state},
  );

beforeEach(() => onResult.mockClear());

test.each([
  {
    name: 'a success is handled when the user returns',
    responseAfterLeaving: 'waits',
    end: 'onSuccess',
    away: [],
    awayBusy: true,
    back: ['Форма'],
  },
  {
    name: 'a failure is handled when the user returns',
    responseAfterLeaving: 'waits',
    end: 'onFailure',
    away: [],
    awayBusy: true,
    back: ['Форма: отказ'],
  },
  {
    name: 'a dropped response is ignored, and the button works again',
    responseAfterLeaving: 'dropped',
    end: 'onSuccess',
    away: [],
    awayBusy: false,
    back: [],
  },
  {
    name: 'with `atOnce`, a success is handled immediately',
    responseAfterLeaving: 'atOnce',
    end: 'onSuccess',
    away: ['Форма'],
    awayBusy: false,
    back: ['Форма'],
  },
  {
    name: 'with `atOnce`, a failure is handled when the user returns',
    responseAfterLeaving: 'atOnce',
    end: 'onFailure',
    away: [],
    awayBusy: true,
    back: ['Форма: отказ'],
  },
] as const)('$name', async ({responseAfterLeaving, end, away, awayBusy, back}) => {
  renderTabs({responseAfterLeaving});
  await press('Форма', 'Вторая');
  await answer('Форма', end);
  expect(onResult.mock.calls.flat()).toEqual(away);
  expect(!!screen.queryByText('Форма ждёт', {includeHiddenElements: true})).toBe(awayBusy);
  await press('Первая');
  expect(onResult.mock.calls.flat()).toEqual(back);
  expect(screen.getByText('Форма')).toBeTruthy();
});

test('the message about a rejection leads back to the form if its page is still open', async () => {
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
