import type {PageMeta} from 'App/api/records/cart';
import type {PageAnswer} from 'App/api/records/list';
import type {ItemQuestion, QuestionForm} from 'App/api/records/question';
import {appendNew, withoutIds, withoutKeys} from 'App/helpers/collections';
import type {FieldErrors} from 'App/helpers/server/errors';
import {createActions} from 'App/store/actions';
import {mapValues} from 'es-toolkit/object/mapValues';
import {
  type CatalogHandlers,
  type CatalogState,
  type Id,
  INITIAL_STATE,
  USER_QUESTIONS,
} from './state';

export const questionActions = createActions({
  processQuestionReactionRequest: (fields: {
    answerId: number;
    itemId: Id;
    isUserLiked?: boolean;
    questionId: number;
  }) => fields,
  /** The answer is empty after a like was taken back. */
  processQuestionReactionSuccess: (fields: {
    data: unknown;
    answerId: number;
    itemId: Id;
    questionId: number;
  }) => fields,
  processQuestionReactionFailure: () => undefined,
  userQuestionsRequest: (sort?: string, page?: number) => ({sort, page}),
  userQuestionsSuccess: (data: PageAnswer<ItemQuestion>) => ({data}),
  userQuestionsFailure: () => undefined,
  itemQuestionRequest: (fields: {itemId: Id; sort?: string; page?: number}) => fields,
  itemQuestionSuccess: (fields: {data: ItemQuestion[]; itemId: Id; meta?: PageMeta}) => fields,
  itemQuestionFailure: (itemId: Id) => ({itemId}),
  /** `isUser`: the question stands in the user's own list. */
  postItemQuestionRequest: (fields: {
    question: QuestionForm & {id?: number};
    isNewQuestion?: boolean;
    isUser?: boolean;
  }) => fields,
  /** Only a new question adds to the item's count. */
  postItemQuestionSuccess: (itemId: Id, isEdited?: boolean) => ({itemId, isEdited}),
  postItemQuestionFailure: (questionErrors: FieldErrors) => ({questionErrors}),
  /** Without an item: the user's own questions. */
  clearQuestions: (itemId?: Id) => ({itemId}),
  removeQuestionRequest: (fields: {id: number; itemId: Id; isUser?: boolean}) => fields,
  removeQuestionSuccess: (fields: {id: number; itemId: Id; isUser?: boolean}) => fields,
});

const countQuestions = (state: CatalogState, itemId: Id, change: 1 | -1): CatalogState['items'] => {
  const item = state.items[itemId];
  return item
    ? {
        ...state.items,
        [itemId]: {...item, questionsCount: (item.questionsCount ?? 0) + change},
      }
    : state.items;
};

const storeReaction = (
  state: CatalogState,
  {
    data,
    answerId,
    itemId,
    questionId,
  }: ReturnType<typeof questionActions.processQuestionReactionSuccess>,
): CatalogState => {
  const next = {...state, fetchingLikeDislikeQuestionId: null};
  const list = state.questions[itemId] ?? [];
  const index = list.findIndex(({id}) => id === questionId);
  const question = list[index];
  const answer = question?.answers?.find(({id}) => id === answerId);
  if (!question || !answer) {
    return next;
  }

  const isUserLiked = Object.keys(data ?? {}).length > 0;
  const countLikes = (answer.reactions?.countLikes ?? 0) + (isUserLiked ? 1 : -1);
  const answers = [
    {...answer, reactions: {...answer.reactions, isUserLiked, countLikes}},
    ...(question.answers ?? []).filter(({id}) => id !== answerId),
  ];
  return {
    ...next,
    questions: {...state.questions, [itemId]: list.with(index, {...question, answers})},
  };
};

export const questionHandlers: CatalogHandlers<typeof questionActions> = {
  PROCESS_QUESTION_REACTION_REQUEST: (state, {questionId}) => ({
    ...state,
    fetchingLikeDislikeQuestionId: questionId,
  }),
  PROCESS_QUESTION_REACTION_SUCCESS: storeReaction,
  PROCESS_QUESTION_REACTION_FAILURE: state => ({...state, fetchingLikeDislikeQuestionId: null}),
  USER_QUESTIONS_REQUEST: state => ({...state, fetchingQuestion: true}),
  USER_QUESTIONS_SUCCESS: (state, {data: {items = [], meta}}) => ({
    ...state,
    questions: {
      ...state.questions,
      [USER_QUESTIONS]:
        meta?.currentPage === 1 ? items : appendNew(state.questions[USER_QUESTIONS], items),
    },
    metas: {...state.metas, [USER_QUESTIONS]: meta},
    fetchingQuestion: false,
  }),
  USER_QUESTIONS_FAILURE: state => ({...state, fetchingQuestion: false, error: true}),
  ITEM_QUESTION_REQUEST: state => ({...state, fetchingQuestion: true}),
  ITEM_QUESTION_SUCCESS: (state, {data, itemId, meta = INITIAL_STATE.questionsMeta}) => ({
    ...state,
    questions: {
      ...state.questions,
      [itemId]: meta.currentPage === 1 ? data : appendNew(state.questions[itemId], data),
    },
    questionsMeta: meta,
    fetchingQuestion: false,
    error: null,
  }),
  ITEM_QUESTION_FAILURE: (state, {itemId}) => ({
    ...state,
    questions: {...state.questions, [itemId]: []},
    fetchingQuestion: false,
    error: true,
  }),
  POST_ITEM_QUESTION_REQUEST: state => ({...state, fetchingPostQuestion: true}),
  POST_ITEM_QUESTION_SUCCESS: (state, {itemId, isEdited}) => ({
    ...state,
    fetchingPostQuestion: false,
    questionErrors: INITIAL_STATE.questionErrors,
    items: isEdited ? state.items : countQuestions(state, itemId, 1),
  }),
  POST_ITEM_QUESTION_FAILURE: (state, {questionErrors}) => ({
    ...state,
    fetchingPostQuestion: false,
    questionErrors,
  }),
  CLEAR_QUESTIONS: (state, {itemId}) => ({
    ...state,
    questions: withoutKeys(state.questions, itemId ?? USER_QUESTIONS),
    questionsMeta: itemId ? INITIAL_STATE.questionsMeta : state.questionsMeta,
  }),
  REMOVE_QUESTION_SUCCESS: (state, {id, itemId, isUser}) => {
    const {totalCount} = state.questionsMeta;
    return {
      ...state,
      questions: mapValues(state.questions, list => withoutIds(list, id)),
      questionsMeta:
        totalCount && !isUser
          ? {...state.questionsMeta, totalCount: totalCount - 1}
          : state.questionsMeta,
      items: countQuestions(state, itemId, -1),
    };
  },
};
