import {warnOnce} from 'App/helpers/warnOnce';
import type {Middleware} from 'redux';

/**
 * `CART_REQUEST`, `GET_SESSION` or `REQUEST_PHONES` ask for work. Their answers don't, nor does an action
 * that brings `data`: servers name their own answers so, such as `GET_REFUND_FORM`.
 */
const asksForWork = (action: {type: string}) =>
  /_REQUEST$|^(GET|REQUEST)_/.test(action.type) &&
  !/_(SUCCESS|FAILURE|FAILED)$/.test(action.type) &&
  !('data' in action);

/** A request that no worker answers goes no further: nobody would ever switch its busy flag off. */
export const stopUnanswered = (answered: readonly string[]): Middleware => {
  const types = new Set(answered);
  return () => next => sent => {
    const action = sent as {type: string};
    if (types.has(action.type) || !asksForWork(action)) {
      return next(action);
    }
    warnOnce(
      `${action.type} asks for work, and no binding that App/workers/root.ts joins names a worker for it`,
    );
    return action;
  };
};
