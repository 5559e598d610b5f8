import {press, renderInApp} from 'App/components/renderInApp';
import {userActions} from 'App/store/user';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {personalDataBindings} from 'App/workers/user/personalDataBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import IssueReportScreen from './IssueReportScreen';

const open = (store: ReturnType<typeof startTestStore>['store'], navigation: object) =>
  renderInApp(
    <IssueReportScreen
      route={{key: 'report', name: 'IssueReport', params: {}}}
      navigation={{addListener: () => undefined, ...navigation} as never}
    />,
    {store},
  );

test('a guest’s problem report contains its topic and device information, and a double press sends it only once', async () => {
  const sendIssueReport = jest.fn(() => new Promise(() => undefined));
  const {store} = startTestStore({sendIssueReport} as never, ...personalDataBindings);
  let send = () => undefined;
  const navigation = {
    setParams: ({data}: {data?: {onPress: () => undefined}[]}) => {
      send = data?.[0]?.onPress ?? send;
    },
  };
  open(store, navigation);
  fireEvent.changeText(screen.getByTestId('issueReportMail'), ' a@b.example ');
  fireEvent.press(screen.getByTestId('issueReportTopic-inputContainer'));
  await press('Предложение по улучшению');
  act(send);
  act(send);
  await act(async () => undefined);
  expect(sendIssueReport.mock.calls).toEqual([
    [
      expect.objectContaining({
        email: 'a@b.example',
        subject: 'Предложение по улучшению',
        deviceInfo: expect.stringContaining('"city":"Город не определен"'),
      }),
    ],
  ]);
});

test('after a lost session, only the same user gets the text of their problem report back', () => {
  const setParams = jest.fn();
  const {store} = startTestStore({}, ...personalDataBindings);
  store.dispatch(userActions.userSuccess({id: 1, name: 'Анна'}));
  open(store, {setParams});
  fireEvent.changeText(screen.getByTestId('issueReportMessage'), 'Не работает');
  act(() => void store.dispatch(userActions.sessionLost()));
  expect(screen.queryByDisplayValue('Анна')).toBeNull();
  expect(setParams).toHaveBeenLastCalledWith({hideRightButtons: true});
  act(() => void store.dispatch(userActions.userSuccess({id: 1, name: 'Анна'})));
  screen.getByDisplayValue('Не работает');
  act(() => void store.dispatch(userActions.sessionLost()));
  act(() => void store.dispatch(userActions.userSuccess({id: 2, name: 'Олег'})));
  screen.getByDisplayValue('Олег');
  expect(screen.queryByDisplayValue('Не работает')).toBeNull();
});

test('an unsent problem report is restored when the form opens again, and cleared once it is sent', async () => {
  const {store} = startTestStore(
    {sendIssueReport: mockSuccess({})} as never,
    ...personalDataBindings,
  );
  store.dispatch(userActions.userSuccess({id: 1, name: 'Анна'}));
  const navigation = {setParams: jest.fn(), addListener: jest.fn(), goBack: jest.fn()};
  const leave = ({unmount}: ReturnType<typeof open>) => {
    act(() => navigation.addListener.mock.lastCall?.[1]());
    unmount();
  };
  const first = open(store, navigation);
  fireEvent.changeText(screen.getByTestId('issueReportMessage'), 'Не работает');
  leave(first);

  const second = open(store, navigation);
  screen.getByDisplayValue('Не работает');
  fireEvent.changeText(screen.getByTestId('issueReportMessage'), 'Не работает поиск');
  await act(async () => {
    navigation.setParams.mock.calls.findLast(([{data}]) => data)?.[0].data[0].onPress();
    await flushPromises();
  });
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  leave(second);
  open(store, navigation);
  expect(screen.getByTestId('issueReportMessage').props.value).toBe('');
});
