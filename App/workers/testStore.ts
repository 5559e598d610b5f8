import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {rootReducer} from 'App/store/rootReducer';
import {applyMiddleware, createStore, type Middleware, type UnknownAction} from 'redux';
import createSagaMiddleware from 'redux-saga';
import type {Binding} from './bindings';

/** A store with some workers and a stand-in for the API; `actions` is all that was dispatched. */
export const startTestStore = (api: Partial<Api>, ...bindings: Binding[]) => {
  const actions: UnknownAction[] = [];
  const record: Middleware = () => next => action => {
    actions.push(action as UnknownAction);
    return next(action);
  };
  const workers = createSagaMiddleware();
  const store = createStore(rootReducer, applyMiddleware(record, workers));
  for (const binding of bindings) {
    workers.run(binding, api as Api);
  }
  return {store, actions, types: () => actions.map(({type}) => type)};
};

export const answer = <Data>(data?: Data) =>
  jest.fn(
    async (..._args: unknown[]): Promise<ApiResponse<Data>> => ({ok: true, status: 200, data}),
  );

export const refuse = () =>
  jest.fn(
    async (..._args: unknown[]): Promise<ApiResponse<never>> => ({
      ok: false,
      status: 500,
      problem: 'SERVER_ERROR',
    }),
  );

/** Until the workers have handled the answers that are there. */
export const settle = () => new Promise(resolve => setTimeout(resolve, 0));
