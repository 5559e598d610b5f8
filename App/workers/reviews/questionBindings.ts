import {catalogActions} from 'App/store/catalog';
import {cancelOnSignOut, latestPer, lazyWorkers, leadingPer, submitted} from 'App/workers/bindings';

const questions = lazyWorkers(() => import('./questions'));

export const questionBindings = [
  latestPer(
    catalogActions.itemQuestionRequest,
    ({listId}) => listId,
    questions('getQuestions', ({listId}) => catalogActions.itemQuestionFailure(listId)),
  ),
  cancelOnSignOut(
    submitted(catalogActions.postItemQuestionRequest, questions('postQuestion')),
    leadingPer(catalogActions.removeQuestionRequest, ({id}) => id, questions('removeQuestion')),
    leadingPer(
      catalogActions.processQuestionReactionRequest,
      ({answerId}) => answerId,
      questions('processQuestionReaction'),
    ),
  ),
];
