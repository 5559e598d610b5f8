import type {Api} from 'App/api/Api';
import type {QuestionForm} from 'App/api/records/question';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {getFormErrors, isOutcomeUnknown} from 'App/helpers/server/errors';
import {catalogActions} from 'App/store/catalog';
import {selectUserID, userActions} from 'App/store/user';
import {showFailure} from 'App/workers/showFailure';
import {call, delay, put, select} from 'typed-redux-saga';

type Catalog = typeof catalogActions;

export function* getQuestions(
  api: Api,
  {listId, itemId, sort, page}: ReturnType<Catalog['itemQuestionRequest']>,
) {
  const {ok, data} = yield* itemId === undefined
    ? call(api.getQuestionsByUser, sort, page)
    : call(api.getItemQuestions, itemId, sort, page);
  yield* put(
    ok
      ? catalogActions.itemQuestionSuccess(data ?? {}, listId)
      : catalogActions.itemQuestionFailure(listId),
  );
}

const countInProfile = (change: 1 | -1) =>
  userActions.updateProfileData({
    screen: Constants.profileDataComponent.reviewAndQuestions,
    countChange: 0,
    feedback: 'value_questions',
    feedbackCount: change,
  });

/** After a lost response, checks whether the server has the question. */
function* hasArrived(api: Api, {itemId, message}: QuestionForm) {
  const {ok, data} = yield* call(api.getQuestionsByUser);
  return ok && !!data?.items?.some(asked => asked.itemId === itemId && asked.message === message);
}

/**
 * Sends a new question, or the changed text of an existing one. If a new question can't be sent, it
 * is stored as a draft.
 */
export function* postQuestion(
  api: Api,
  {question, onSuccess, onFailure}: ReturnType<Catalog['postItemQuestionRequest']>,
) {
  const {id, ...fields} = question;
  const isNew = id === undefined;
  const response = yield* isNew
    ? call(api.postItemQuestions, fields)
    : call(api.editingQuestion, {id, ...fields});
  const isPerhapsSent = isNew && isOutcomeUnknown(response);
  const isSent = response.ok || (isPerhapsSent && (yield* hasArrived(api, question)));
  if (!isSent) {
    if (isNew) {
      yield* put(catalogActions.saveQuestionDraft(question.itemId ?? 0, fields));
    }
    // The server's field names start with a capital letter.
    const {Message, ...errors} = getFormErrors(response);
    onFailure?.(Message ? {...errors, message: Message} : errors);
    return;
  }
  yield* put(catalogActions.postItemQuestionSuccess(question));
  if (isNew) {
    yield* put(countInProfile(1));
  }
  onSuccess?.();
  // Wait, because the server's lists contain the new question only after a moment.
  yield* delay(TimeDelay.delay500);
  yield* put(catalogActions.renewQuestions());
}

export function* removeQuestion(
  api: Api,
  {id, itemId}: ReturnType<Catalog['removeQuestionRequest']>,
) {
  const response = yield* call(api.removeQuestion, id);
  if (response.ok) {
    yield* put(catalogActions.removeQuestionSuccess({id, itemId}));
    yield* put(countInProfile(-1));
  } else {
    yield* showFailure(response, 'Не удалось удалить вопрос. Попробуйте ещё раз');
    yield* put(catalogActions.renewQuestions());
  }
}

/** Likes an answer to a question, or removes the user's like. */
export function* processQuestionReaction(
  api: Api,
  {answerId, isUserLiked}: ReturnType<Catalog['processQuestionReactionRequest']>,
) {
  const userId = yield* select(selectUserID);
  const response = yield* isUserLiked
    ? call(api.deleteLikeDislikeQuestion, answerId)
    : call(api.postLikeDislikeQuestion, answerId, userId);
  if (response.ok) {
    yield* put(catalogActions.processQuestionReactionSuccess(answerId, isUserLiked));
  } else {
    yield* put(catalogActions.processQuestionReactionFailure(answerId));
    yield* showFailure(response, 'Не удалось отправить оценку. Попробуйте ещё раз');
  }
}
