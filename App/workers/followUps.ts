import type {Fields} from 'App/helpers/server/coerce';
import {type FollowUpAction, stuffActions} from 'App/store/stuff';
import {put} from 'typed-redux-saga';

/** Actions that open something. They must not run if the user has left the page. */
const OPENING_ACTIONS: readonly string[] = [
  stuffActions.navigateAction.type,
  stuffActions.openUrl.type,
  stuffActions.setNavigateParams.type,
  stuffActions.showSwipeModal.type,
];

/**
 * Dispatches the actions that the server wants to run next: all `actions`, or if there are none,
 * `single` with its `fields`. If the user has left the page, skips actions that open something.
 */
export function* putFollowUps(
  actions?: FollowUpAction[],
  single?: string,
  fields?: Fields,
  isHere = true,
) {
  const singleAction = single ? [{action: single, params: fields}] : [];
  const followUps = actions?.length ? actions : singleAction;
  for (const {action, params} of followUps) {
    if (isHere || !OPENING_ACTIONS.includes(action)) {
      yield* put({...params, type: action});
    }
  }
}
