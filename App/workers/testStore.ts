import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {deferredSlices} from 'App/store/deferredSlices';
import {addSlices, rootReducer} from 'App/store/rootReducer';
import {applyMiddleware, createStore, type Middleware, type UnknownAction} from 'redux';
import createSagaMiddleware from 'redux-saga';
import {type Binding, combineBindings} from './bindings';

addSlices(deferredSlices);

const noAnswer = () => new Promise(() => undefined);

/**
 * Creates a store with these bindings and a mock API. API methods that are missing in `api` never
 * respond. `actions` contains everything that was dispatched.
 */
export const startTestStore = (api: Partial<Api>, ...bindings: Binding[]) => {
  const actions: UnknownAction[] = [];
  const record: Middleware = () => next => action => {
    actions.push(action as UnknownAction);
    return next(action);
  };
  const workers = createSagaMiddleware();
  const store = createStore(rootReducer, applyMiddleware(record, workers));
  const server = new Proxy(api, {
    get: (methods, name) => methods[name as keyof Api] ?? noAnswer,
  });
  workers.run(combineBindings(bindings).run, server as Api);
  return {store, actions, types: () => actions.map(({type}) => type)};
};

export const mockSuccess = <Data>(data?: Data) =>
  jest.fn(
    async (..._args: unknown[]): Promise<ApiResponse<Data>> => ({ok: true, status: 200, data}),
  );

export const mockClientError = () =>
  jest.fn(
    async (..._args: unknown[]): Promise<ApiResponse<never>> => ({
      ok: false,
      status: 422,
      problem: 'CLIENT_ERROR',
    }),
  );

/** After this error, the server may or may not have processed the request. */
export const mockServerError = () =>
  jest.fn(
    async (..._args: unknown[]): Promise<ApiResponse<never>> => ({
      ok: false,
      status: 504,
      problem: 'SERVER_ERROR',
    }),
  );

/** Waits until the sagas have handled all responses that have arrived. */
export const flushPromises = () => new Promise(resolve => setTimeout(resolve, 0));

/**
 * Returns a function for random integers from 0 to `below` - 1. The same seed always gives the same
 * numbers, so that a failure can be reproduced.
 */
export const createSeededRandom = (start: number) => {
  let seed = start;
  return (below: number) => {
    seed = (seed * 48271) % 2147483647;
    return seed % below;
  };
};
