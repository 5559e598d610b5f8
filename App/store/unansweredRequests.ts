import {warnOnce} from 'App/helpers/warnOnce';
import type {Middleware} from 'redux';

/** `CART_REQUEST`, `GET_SESSION` or `REQUEST_PHONES` ask for work; their answers don't. */
const asksForWork = (type: string) =>
  /_REQUEST$|^(GET|REQUEST)_/.test(type) && !/_(SUCCESS|FAILURE|FAILED)$/.test(type);

/** A request that no worker answers goes no further: nobody would ever switch its busy flag off. */
export const stopUnanswered = (answered: readonly string[]): Middleware => {
  const types = new Set(answered);
  return () => next => action => {
    const {type} = action as {type: string};
    if (types.has(type) || !asksForWork(type)) {
      return next(action);
    }
    warnOnce(
      `${type} asks for work, and no binding that App/workers/root.ts joins names a worker for it`,
    );
    return action;
  };
};
