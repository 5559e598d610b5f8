import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {getHandlers} from 'App/components/handlers/handlersHandle';
import {TimeDelay} from 'App/config/TimeDelay';
import {isOwnUrl} from 'App/helpers/navigation/links';
import type {IsHere} from 'App/navigation/rememberPage';
import {serverUrlSelector} from 'App/store/settings';
import {
  type CustomRequest,
  customFetchingSelector,
  requestQueueSelector,
  stuffActions,
} from 'App/store/stuff';
import {call, delay, put, select} from 'typed-redux-saga';
import {cancelOnSignOut, every, latest, runSafely} from './bindings';
import {putFollowUps} from './followUps';

const toFields = ({uri, params, store, callback, isHere}: CustomRequest) =>
  [uri, params, store, callback, isHere] as const;

/**
 * Returns URLs of the marketplace unchanged. Treats everything else as a path on `serverUrl`, so
 * that no request goes to another host.
 */
export const toServerUrl = (uri: string, serverUrl: string) =>
  isOwnUrl(uri) ? uri : `${serverUrl}/${uri.replace(/^\/+/, '')}`;

const METHODS = {
  GET: 'customGetRequest',
  DELETE: 'customDeleteRequest',
  POST: 'customPostRequest',
  PUT: 'customPutRequest',
} as const;

/** Sends server-driven requests one at a time, in order. */
function* customRequest(
  _api: Api,
  {type: _type, ...fields}: ReturnType<typeof stuffActions.customRequest>,
  isHere: IsHere,
) {
  const request = {...fields, isHere};
  const isBusy = yield* select(customFetchingSelector);
  // During the pause between two requests, none is running. Add a new request to the queue then,
  // too, so that it doesn't overtake the waiting ones.
  const isWaiting = !!(yield* select(requestQueueSelector));
  yield* put(
    isBusy || isWaiting
      ? stuffActions.addRequestInQueue(request)
      : stuffActions.customRequestAction(...toFields(request)),
  );
}

/**
 * Returns the part of a response that `store.action` and `callback.successFunction` get. `dataPath`
 * names a field of the response itself, such as `status`. Without it, GET requests return the
 * `items` of the data if there are any.
 */
const getResult = (response: ApiResponse, method: string, dataPath?: string): unknown => {
  if (dataPath) {
    return (response as Record<string, unknown>)[dataPath];
  }
  const data = response.data as {items?: unknown} | undefined;
  return method === 'GET' && data?.items ? data.items : data;
};

function* runRequest(
  api: Api,
  {uri, params, store, callback, isHere}: ReturnType<typeof stuffActions.customRequestAction>,
) {
  const {queryType = 'GET', dataPath, ...query} = params ?? {};
  const method = METHODS[queryType as keyof typeof METHODS] ?? METHODS.GET;
  const address = toServerUrl(uri, yield* select(serverUrlSelector));
  const response = yield* call(api[method], address, query);
  const isStillHere = isHere?.();
  if (!response.ok) {
    const failedParams = {...callback?.failedParams, data: response.data ?? null};
    yield* putFollowUps(callback?.failedActions, callback?.failedAction, failedParams, isStillHere);
    return;
  }
  const result = getResult(response, queryType, dataPath);
  if (store?.action) {
    yield* put({data: result, ...store.params, type: store.action});
  }
  callback?.successFunction?.function(result, callback.successFunction.params);
  yield* putFollowUps(
    callback?.successActions,
    callback?.successAction,
    callback?.successParams,
    isStillHere,
  );
}

/** Runs a request, and after a short pause starts the next one from the queue. */
function* customRequestAction(
  api: Api,
  request: ReturnType<typeof stuffActions.customRequestAction>,
) {
  // An error in one request must not block the others.
  yield* runSafely(runRequest, api, request);
  yield* put(stuffActions.customRequestSuccess(request.store?.fetchingName));
  yield* delay(TimeDelay.delay500);
  const next = yield* select(requestQueueSelector);
  if (next && !(yield* select(customFetchingSelector))) {
    yield* put(stuffActions.removeRequestFromQueue());
    yield* put(stuffActions.customRequestAction(...toFields(next)));
  }
}

function* customAction(_api: Api, {actions, value}: ReturnType<typeof stuffActions.customAction>) {
  for (const {type, params} of actions) {
    yield* put({...params, type, value});
  }
}

function customHandler(
  _api: Api,
  {handler, handlerProps}: ReturnType<typeof stuffActions.handlerAction>,
) {
  getHandlers()?.(handler, handlerProps);
}

export const customRequestBindings = [
  cancelOnSignOut(
    every(stuffActions.customRequest, customRequest),
    every(stuffActions.customRequestAction, customRequestAction),
  ),
  latest(stuffActions.customAction, customAction),
  every(stuffActions.handlerAction, customHandler),
];
