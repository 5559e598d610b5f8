import type {PageResponse} from 'App/api/records/list';
import type {ItemQuestion, QuestionForm} from 'App/api/records/question';
import {Constants} from 'App/config/Constants';
import {withoutIds, withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {
  changeEntries,
  changeEntry,
  changeList,
  failPage,
  markStale,
  type PagedList,
  requestPage,
  storePage,
  withoutEntry,
} from 'App/store/pagedList';
import type {RootState} from 'App/store/rootReducer';
import {mapValues} from 'es-toolkit/object/mapValues';
import {endReacting, startReacting} from './reactions';
import type {CatalogHandlers, CatalogState, Id} from './state';

export const questionActions = createActions({
  /** If `itemId` is undefined, loads the questions that the user has asked. */
  itemQuestionRequest: (fields: {
    listId: string;
    itemId?: Id;
    sort?: string;
    page?: number;
    queryKey: string;
  }) => fields,
  itemQuestionSuccess: (data: PageResponse<ItemQuestion>, listId: string) => ({data, listId}),
  itemQuestionFailure: (listId: string) => ({listId}),
  clearQuestions: (listId: string) => ({listId}),
  /**
   * Saves a question that the server hasn't received. The next form about this item starts with it.
   */
  saveQuestionDraft: (itemId: Id, draft: QuestionForm) => ({itemId, draft}),
  /** Asks a question, or changes an existing one if `question` has an id. */
  postItemQuestionRequest: (fields: {question: QuestionForm} & FormCallbacks<void>) => fields,
  postItemQuestionSuccess: (question: QuestionForm) => ({question}),
  removeQuestionRequest: (question: Pick<ItemQuestion, 'id' | 'itemId'>) => question,
  removeQuestionSuccess: (question: Pick<ItemQuestion, 'id' | 'itemId'>) => question,
  /** Marks all lists of questions as stale, because the server's questions have changed. */
  renewQuestions: () => undefined,
  /** Likes an answer, or removes the like if `isUserLiked` is true. */
  processQuestionReactionRequest: (answerId: number, isUserLiked?: boolean) => ({
    answerId,
    isUserLiked,
  }),
  processQuestionReactionSuccess: (answerId: number, isUserLiked?: boolean) => ({
    answerId,
    isUserLiked,
  }),
  processQuestionReactionFailure: (answerId: number) => ({answerId}),
});

type QuestionPages = PagedList<ItemQuestion>;

const changeQuestionsCount = (
  state: CatalogState,
  itemId: Id | undefined,
  change: 1 | -1,
): CatalogState['items'] => {
  const item = itemId === undefined ? undefined : state.items[itemId];
  return item
    ? {...state.items, [item.id]: {...item, questionsCount: (item.questionsCount ?? 0) + change}}
    : state.items;
};

/**
 * Updates the likes of an answer and moves it to the top, because a question shows only its first
 * answer.
 */
const applyReaction = (
  question: ItemQuestion,
  answerId: number,
  isUserLiked: boolean,
): ItemQuestion => {
  const {answers = []} = question;
  const answer = answers.find(({id}) => id === answerId);
  if (!answer) {
    return question;
  }
  const countLikes = (answer.reactions?.countLikes ?? 0) + (isUserLiked ? 1 : -1);
  return {
    ...question,
    answers: [{...answer, reactions: {isUserLiked, countLikes}}, ...withoutIds(answers, answerId)],
  };
};

export const questionHandlers: CatalogHandlers<typeof questionActions> = {
  ITEM_QUESTION_REQUEST: (state, {listId, ...request}) => ({
    ...state,
    questions: changeList(state.questions, listId, pages => requestPage(pages, request)),
  }),
  ITEM_QUESTION_SUCCESS: (state, {data, listId}) => ({
    ...state,
    questions: changeList(state.questions, listId, pages => storePage(pages, data)),
  }),
  ITEM_QUESTION_FAILURE: (state, {listId}) => ({
    ...state,
    questions: changeList(state.questions, listId, failPage),
  }),
  CLEAR_QUESTIONS: (state, {listId}) => ({
    ...state,
    questions: withoutKeys(state.questions, listId),
  }),
  SAVE_QUESTION_DRAFT: (state, {itemId, draft}) => ({
    ...state,
    questionDrafts: {...state.questionDrafts, [itemId]: draft},
  }),
  POST_ITEM_QUESTION_SUCCESS: (state, {question}) => {
    const {id, message, isAnonymously} = question;
    return id === undefined
      ? {
          ...state,
          items: changeQuestionsCount(state, question.itemId, 1),
          questionDrafts: withoutKeys(state.questionDrafts, question.itemId ?? 0),
        }
      : {
          ...state,
          questions: mapValues(state.questions, pages =>
            changeEntry(pages, id, entry => ({...entry, message, isAnonymously})),
          ),
        };
  },
  REMOVE_QUESTION_SUCCESS: (state, {id, itemId}) => ({
    ...state,
    questions: mapValues(state.questions, pages => withoutEntry(pages, id)),
    items: changeQuestionsCount(state, itemId, -1),
  }),
  RENEW_QUESTIONS: state => ({...state, questions: mapValues(state.questions, markStale)}),
  PROCESS_QUESTION_REACTION_REQUEST: (state, {answerId}) =>
    startReacting(state, `answer-${answerId}`),
  PROCESS_QUESTION_REACTION_SUCCESS: (state, {answerId, isUserLiked}) => ({
    ...endReacting(state, `answer-${answerId}`),
    questions: mapValues(state.questions, pages =>
      changeEntries(pages, questions =>
        questions.map(question => applyReaction(question, answerId, !isUserLiked)),
      ),
    ),
  }),
  PROCESS_QUESTION_REACTION_FAILURE: (state, {answerId}) =>
    endReacting(state, `answer-${answerId}`),
};

export const selectQuestions = ({catalog}: RootState, listId: string): QuestionPages =>
  catalog.questions[listId] ?? Constants.object;
