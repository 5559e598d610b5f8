import type {Fields} from 'App/helpers/server/answers';
import type {FollowUpAction} from 'App/store/stuff';
import {put} from 'typed-redux-saga';

/** Dispatches the actions that the server wants to follow: a list, or else a single one. */
export function* putFollowUps(actions?: FollowUpAction[], single?: string, fields?: Fields) {
  const followUps = actions?.length ? actions : single ? [{action: single, params: fields}] : [];
  for (const {action, params} of followUps) {
    yield* put({...params, type: action});
  }
}
