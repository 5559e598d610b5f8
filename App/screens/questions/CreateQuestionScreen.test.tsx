import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {userActions} from 'App/store/user';
import {questionBindings} from 'App/workers/reviews/questionBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import CreateQuestionScreen from './CreateQuestionScreen';

test('a rejected question about an item is restored after the user has left the form or lost the session', async () => {
  let postItemQuestions: jest.Mock = mockClientError();
  const api = {postItemQuestions: (question: object) => postItemQuestions(question)};
  const {store} = startTestStore(api, ...questionBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const addListener = jest.fn((_event: string, _leave: () => void) => () => undefined);
  const navigation = {goBack: jest.fn(), setParams: jest.fn(), addListener};
  const screenProps = {navigation, route: {params: {itemId: 7}}};
  const open = () =>
    renderInApp(
      <CreateQuestionScreen {...(screenProps as unknown as ScreenProps<'CreateQuestion'>)} />,
      {store},
    );
  const {unmount} = open();
  const send = async () => {
    const {data} = navigation.setParams.mock.calls.findLast(([params]) => params.data)?.[0] ?? {};
    await act(async () => {
      data[0].onPress();
      data[0].onPress();
      await flushPromises();
      await flushPromises();
    });
  };

  fireEvent(screen.getByTestId('questionInput'), 'changeText', 'Тёплый?');
  fireEvent(screen.getByLabelText('Анонимно'), 'valueChange', true);
  await send();
  expect(postItemQuestions).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('questionInput').props.value).toBe('Тёплый?');
  expect(screen.getByTestId('formMessage')).toBeTruthy();
  expect(navigation.goBack).not.toHaveBeenCalled();
  const leave = () => act(() => addListener.mock.lastCall?.[1]());
  leave();
  expect(store.getState().catalog.questionDrafts).toEqual({
    7: {message: 'Тёплый?', isAnonymously: true},
  });
  unmount();
  open();

  act(() => void store.dispatch({type: 'LOGOUT_FAILURE'}));
  expect(screen.queryByTestId('questionInput')).toBeNull();
  leave();
  // Without a session, no draft is stored: another user may sign in next.
  expect(store.getState().catalog.questionDrafts).toEqual({});
  act(() => void store.dispatch(userActions.userSuccess({id: 1})));

  postItemQuestions = mockSuccess({id: 5});
  await send();
  expect(postItemQuestions).toHaveBeenCalledWith({
    itemId: 7,
    message: 'Тёплый?',
    isAnonymously: true,
  });
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(store.getState().catalog.questionDrafts).toEqual({});
});
