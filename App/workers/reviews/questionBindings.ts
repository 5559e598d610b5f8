import {catalogActions} from 'App/store/catalog';
import {latestPer, leadingPer, loaded, ofUser, submitted} from 'App/workers/bindings';

const questions = loaded(() => import('./questions'));

export const questionBindings = [
  latestPer(
    catalogActions.itemQuestionRequest,
    ({listId}) => listId,
    questions('getQuestions', ({listId}) => catalogActions.itemQuestionFailure(listId)),
  ),
  ofUser(
    submitted(catalogActions.postItemQuestionRequest, questions('postQuestion')),
    leadingPer(catalogActions.removeQuestionRequest, ({id}) => id, questions('removeQuestion')),
    leadingPer(
      catalogActions.processQuestionReactionRequest,
      ({answerId}) => answerId,
      questions('processQuestionReaction'),
    ),
  ),
];
