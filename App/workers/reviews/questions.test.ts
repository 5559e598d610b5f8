import type {Api} from 'App/api/Api';
import {TimeDelay} from 'App/config/TimeDelay';
import {catalogActions} from 'App/store/catalog';
import {selectIsReacting} from 'App/store/catalog/reactions';
import {STALE} from 'App/store/pagedList';
import {userActions} from 'App/store/user';
import {selectUserQuestionCounter} from 'App/store/user/profilePage';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {questionBindings} from './questionBindings';

const QUESTIONS = [
  {id: 1, itemId: 7, message: 'Тёплый?', answers: [{id: 10}, {id: 11}]},
  {id: 2, itemId: 7, message: 'Мягкий?', answers: [{id: 20, reactions: {countLikes: 4}}]},
];

/** Starts the app with the same questions in two lists, as in two tabs. */
const open = async (api: Partial<Api>) => {
  const page = mockSuccess({items: QUESTIONS, meta: {currentPage: 1, totalCount: 2}});
  const app = startTestStore({getItemQuestions: page, ...api}, ...questionBindings);
  const {dispatch, getState} = app.store;
  dispatch(catalogActions.itemSuccess({id: 7, questionsCount: 2}));
  const item = {screen: 'UserReviewsAndQuestions', values: {value_questions: 2}};
  dispatch(userActions.profileDataSuccess([{component: 'RowBlock', items: [item]}]));
  dispatch(catalogActions.itemQuestionRequest({listId: 'a', itemId: 7, queryKey: 'new'}));
  dispatch(catalogActions.itemQuestionRequest({listId: 'b', itemId: 7, queryKey: 'old'}));
  await flushPromises();
  await flushPromises();
  const read = () => getState().catalog;
  return {...app, dispatch, read, count: () => selectUserQuestionCounter(getState())};
};

afterEach(() => void jest.useRealTimers());

test('while a like for an answer is being saved, another press on it is ignored, but other answers can be liked', async () => {
  const postLikeDislikeQuestion = mockSuccess({id: 1});
  const {dispatch, read, store} = await open({
    postLikeDislikeQuestion,
    deleteLikeDislikeQuestion: mockClientError(),
  });
  dispatch(catalogActions.processQuestionReactionRequest(11, false));
  dispatch(catalogActions.processQuestionReactionRequest(20, false));
  dispatch(catalogActions.processQuestionReactionRequest(11, false));
  expect(selectIsReacting(store.getState(), 'answer-11')).toBe(true);
  await flushPromises();
  expect(postLikeDislikeQuestion).toHaveBeenCalledTimes(2);
  for (const list of ['a', 'b']) {
    expect(read().questions[list]?.items).toMatchObject([
      {answers: [{id: 11, reactions: {countLikes: 1, isUserLiked: true}}, {id: 10}]},
      {answers: [{id: 20, reactions: {countLikes: 5, isUserLiked: true}}]},
    ]);
  }

  dispatch(catalogActions.processQuestionReactionRequest(20, true));
  await flushPromises();
  expect(read().questions.a?.items?.[1]?.answers?.[0]?.reactions?.countLikes).toBe(5);
  expect(read().reacting).toEqual({});
});

test('after a question is sent, the counters and lists of questions are updated', async () => {
  jest.useFakeTimers();
  const opened = open({postItemQuestions: mockSuccess({id: 3}), editingQuestion: mockSuccess()});
  await jest.advanceTimersByTimeAsync(10);
  const {dispatch, read, count} = await opened;
  const onSuccess = jest.fn();
  dispatch(
    catalogActions.postItemQuestionRequest({question: {itemId: 7, message: 'Где?'}, onSuccess}),
  );
  await jest.advanceTimersByTimeAsync(10);
  expect([read().items[7]?.questionsCount, count()]).toEqual([3, 3]);
  expect(onSuccess).toHaveBeenCalledTimes(1);

  const question = {id: 2, itemId: 7, message: 'Очень мягкий?'};
  dispatch(catalogActions.postItemQuestionRequest({question}));
  await jest.advanceTimersByTimeAsync(10);
  expect(read().questions.b?.items?.[1]).toMatchObject(question);
  expect([read().items[7]?.questionsCount, count()]).toEqual([3, 3]);

  expect(read().questions.a?.loadedKey).not.toBe(STALE);
  await jest.advanceTimersByTimeAsync(TimeDelay.delay500);
  expect(read().questions.a?.loadedKey).toBe(STALE);
});

test.each([
  {
    name: 'a validation error',
    response: {status: 422, data: [{field: 'Message', message: 'Коротко'}]},
    errors: {message: 'Коротко'},
  },
  {
    name: 'a network failure',
    response: {problem: 'NETWORK_ERROR' as const},
    errors: {error: expect.stringContaining('Нет связи')},
  },
])('the question form gets the error message for $name', async ({response, errors}) => {
  const postItemQuestions = async () => ({ok: false as const, ...response});
  const {dispatch, read} = await open({
    postItemQuestions: postItemQuestions as never,
    getQuestionsByUser: mockClientError(),
  });
  const onFailure = jest.fn();
  dispatch(catalogActions.postItemQuestionRequest({question: {itemId: 7}, onFailure}));
  await flushPromises();
  expect(onFailure).toHaveBeenCalledWith(errors);
  expect(read().items[7]?.questionsCount).toBe(2);
});

test.each([{problem: 'TIMEOUT_ERROR'}, {status: 504, problem: 'SERVER_ERROR'}])(
  'after a lost response, a question counts as sent only if the server has it ($problem)',
  async failure => {
    const postItemQuestions = async () => ({ok: false, ...failure});
    const getQuestionsByUser = mockSuccess({items: [{id: 3, itemId: 7, message: 'Где?'}]});
    const {dispatch, read} = await open({
      postItemQuestions: postItemQuestions as never,
      getQuestionsByUser,
    });
    const onSuccess = jest.fn();
    for (const message of ['Где?', 'Когда?']) {
      const question = {itemId: 7, message, isAnonymously: true};
      dispatch(catalogActions.postItemQuestionRequest({question, onSuccess}));
      await flushPromises();
    }
    await flushPromises();
    expect(onSuccess).toHaveBeenCalledTimes(1);
    expect(read().questionDrafts[7]).toMatchObject({message: 'Когда?', isAnonymously: true});
  },
);

test.each([
  {
    name: 'a removed question disappears from all lists',
    removeQuestion: mockSuccess(),
    ids: [2],
    total: 1,
  },
  {
    name: 'a question that cannot be removed stays in all lists',
    removeQuestion: mockClientError(),
    ids: [1, 2],
    total: 2,
  },
])('$name', async ({removeQuestion, ids, total}) => {
  const {dispatch, read, count} = await open({removeQuestion});
  dispatch(catalogActions.removeQuestionRequest({id: 1, itemId: 7}));
  dispatch(catalogActions.removeQuestionRequest({id: 1, itemId: 7}));
  await flushPromises();
  expect(removeQuestion).toHaveBeenCalledTimes(1);
  for (const list of ['a', 'b']) {
    expect(read().questions[list]?.items?.map(({id}) => id)).toEqual(ids);
    expect(read().questions[list]?.meta?.totalCount).toBe(total);
  }
  expect([read().items[7]?.questionsCount, count()]).toEqual([total, total]);
});
