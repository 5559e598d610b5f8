import {press, renderInApp} from 'App/components/renderInApp';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {getDialogAction} from 'App/platform/dialogs';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {type ComponentProps, useState} from 'react';
import {AutoSaveInput} from './AutoSaveInput';
import {AutoSavePage} from './AutoSavePage';
import {AutoSavePhone} from './AutoSavePhone';

jest.mock('App/platform/dialogs', () => ({getDialogAction: jest.fn()}));

const Tab = createBottomTabNavigator();

type Sent = {text: string; reply: FormCallbacks<void>};

type PageProps = {navigation: ComponentProps<typeof AutoSavePage>['navigation']; sent: Sent[]};

const Page = ({navigation, sent}: PageProps) => {
  const [name, setName] = useState('Анна');
  const send = (text: string, {onSuccess, onFailure}: FormCallbacks<void>) => {
    const accept = () => {
      setName(text);
      onSuccess?.();
    };
    sent.push({text, reply: {onSuccess: accept, onFailure}});
  };
  return (
    <AutoSavePage navigation={navigation}>
      <AutoSaveInput label="Имя" stored={name} send={send} testID="name" />
      <AutoSavePhone label="Телефон" stored="79120000000" send={send} testID="phone" />
    </AutoSavePage>
  );
};

const open = (state = {}) => {
  const sent: Sent[] = [];
  let leave = () => undefined;
  const goBack = jest.fn();
  const navigation = {
    goBack,
    isFocused: () => !goBack.mock.calls.length,
    setParams: ({onBack}: {onBack: () => undefined}) => {
      leave = onBack;
    },
  } as unknown as PageProps['navigation'];
  const app = renderInApp(
    <Tab.Navigator>
      <Tab.Screen name="Данные">{() => <Page navigation={navigation} sent={sent} />}</Tab.Screen>
      <Tab.Screen name="Каталог">{() => null}</Tab.Screen>
    </Tab.Navigator>,
    {state},
  );
  const settle = (run: () => void) =>
    act(async () => {
      run();
      await new Promise(resolve => setTimeout(resolve, 0));
    });
  return {
    ...app,
    goBack,
    sent,
    type: (field: string, text: string) => fireEvent.changeText(screen.getByTestId(field), text),
    leaveField: (field: string) => settle(() => fireEvent(screen.getByTestId(field), 'blur')),
    leavePage: () => settle(leave),
    accept: (index: number) => settle(() => sent[index]?.reply.onSuccess?.()),
    refuse: (index: number) => settle(() => sent[index]?.reply.onFailure?.({name: 'Занято'})),
    getToasts: () => app.store.getState().stuff.toastMessages.map(({text}) => text),
  };
};

beforeAll(Sheet.load);

const getTexts = (sent: Sent[]) => sent.map(({text}) => text);

test('a field saves its text on blur, and sends the next text only after the response', async () => {
  const {type, leaveField, accept, sent} = open();
  await leaveField('name');
  type('name', 'Анна Л');
  await leaveField('name');
  screen.getByText('Имя · сохраняем…');
  type('name', 'Анна ');
  await leaveField('name');
  expect(getTexts(sent)).toEqual(['Анна Л']);
  await accept(0);
  expect(getTexts(sent)).toEqual(['Анна Л', 'Анна']);
  await accept(1);
  screen.getByText('Имя · сохранено');
  expect(screen.getByTestId('name').props.value).toBe('Анна');
});

test('the back button waits until the last change is saved', async () => {
  const {type, leavePage, accept, goBack} = open();
  type('name', 'Анна Лис');
  await leavePage();
  expect(goBack).not.toHaveBeenCalled();
  await accept(0);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test.each([
  {
    who: 'a signed-in user has to correct it',
    state: {user: {user: {id: 1}}},
    hint: /^Исправьте отмеченные поля/,
  },
  {who: 'a user without a session has to sign in', state: {}, hint: /^Войдите в аккаунт/},
])(
  'if the back button saves a change and the server rejects it, the page stays open, and $who',
  async ({state, hint}) => {
    const {type, leavePage, refuse, goBack} = open(state);
    type('name', 'Анна Лис');
    await leavePage();
    await refuse(0);
    expect(goBack).not.toHaveBeenCalled();
    const buttons = expect.any(Array);
    expect(getDialogAction).toHaveBeenLastCalledWith(
      expect.any(String),
      expect.stringMatching(hint),
      buttons,
    );
    screen.getByText('Занято');
    expect(screen.getByTestId('name').props.value).toBe('Анна Лис');
  },
);

test('if the user restores the original text after a failed save, it is sent, because the server may have saved the change', async () => {
  const {type, leaveField, refuse, sent} = open();
  type('name', 'Анна Лис');
  await leaveField('name');
  await refuse(0);
  type('name', 'Анна');
  await leaveField('name');
  expect(getTexts(sent)).toEqual(['Анна Лис', 'Анна']);
});

test('an incomplete phone number is not sent, and the field shows an error', async () => {
  const {type, leaveField, sent} = open();
  type('phone', '+7 (912) 000-00-0');
  await leaveField('phone');
  screen.getByText('Введите номер целиком');
  expect(sent).toEqual([]);
});

test('if the user selects another country but types no number, the saved number and its country reappear', async () => {
  const {type, leaveField, sent} = open();
  fireEvent.press(screen.getByTestId('phoneInputFlag'));
  fireEvent.press(screen.getByLabelText('Беларусь'));
  expect(screen.getByTestId('phone').props.value).toBe('');
  await leaveField('phone');
  expect(screen.getByTestId('phone').props.value).toBe('+7 (912) 000-00-00');
  type('phone', '+7 (912) 000-00-01');
  await leaveField('phone');
  expect(getTexts(sent)).toEqual(['79120000001']);
});

test.each([
  {left: 'the page closes', leave: ({unmount}: ReturnType<typeof open>) => unmount()},
  {
    left: 'the user opens another tab',
    leave: async ({leaveField}: ReturnType<typeof open>) => {
      await leaveField('name');
      await press('Каталог');
    },
  },
])(
  'when $left, the typed text is sent, and a toast appears if the server rejects it',
  async ({leave}) => {
    const page = open();
    const {type, refuse, sent, getToasts} = page;
    type('name', 'Анна Лис');
    await leave(page);
    expect(getTexts(sent)).toEqual(['Анна Лис']);
    await refuse(0);
    expect(getToasts()).toEqual(['Поле «Имя» не сохранено. Занято']);
  },
);
