import {reportCrash} from 'App/analytics/reportCrash';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {getHandlers} from 'App/components/blocks/handlers';
import {TimeDelay} from 'App/config/TimeDelay';
import {isValidZVUrl} from 'App/helpers/links';
import {serverUrlSelector} from 'App/store/settings';
import {
  type CustomRequest,
  customFetchingSelector,
  type Fields,
  type FollowUpAction,
  requestQueueSelector,
  stuffActions,
} from 'App/store/stuff';
import {call, delay, put, select} from 'typed-redux-saga';

type Stuff = typeof stuffActions;
type Callback = NonNullable<CustomRequest['callback']>;

/** Dispatches what the server wants to follow: a list of actions, or the one that it names. */
export function* followUp(actions?: FollowUpAction[], action?: string, params?: Fields) {
  if (actions) {
    for (const entry of actions) {
      yield* put({...entry.params, type: entry.action});
    }
  } else if (action) {
    yield* put({...params, type: action});
  }
}

/** The server's requests run one at a time, in order: while one runs or waits, the next one waits too. */
export function* customRequest(
  _api: Api,
  {uri, params, store, callback}: ReturnType<Stuff['customRequest']>,
) {
  const isBusy = (yield* select(customFetchingSelector)) || (yield* select(requestQueueSelector));
  yield* put(
    isBusy
      ? stuffActions.addRequestInQueue({uri, params, store, callback})
      : stuffActions.customRequestAction(uri, params, store, callback),
  );
}

const METHODS = {
  PUT: 'customPutRequest',
  POST: 'customPostRequest',
  DELETE: 'customDeleteRequest',
  GET: 'customGetRequest',
} as const;

const getResult = (response: ApiResponse<unknown>, queryType: string, dataPath?: string) => {
  if (dataPath) {
    return response[dataPath as keyof typeof response];
  }
  const {data} = response;
  return queryType === 'GET' ? ((data as {items?: unknown} | undefined)?.items ?? data) : data;
};

const tellSuccess = ({successFunction}: Callback, result: unknown) => {
  try {
    successFunction?.function(result, successFunction.params);
  } catch (error) {
    // The requests that wait are not to suffer for it.
    reportCrash(error, 'successFunction');
  }
};

export function* customRequestAction(
  api: Api,
  {uri, params = {}, store = {}, callback = {}}: ReturnType<Stuff['customRequestAction']>,
) {
  const {queryType = 'GET', dataPath, ...parameters} = params;
  const method = METHODS[queryType as keyof typeof METHODS] ?? METHODS.GET;
  const isAbsolute = uri.startsWith('http') && isValidZVUrl(uri);
  const address = isAbsolute ? uri : `${yield* select(serverUrlSelector)}${uri}`;
  const response: ApiResponse<unknown> = yield* call(api[method], address, parameters as never);
  if (response.ok) {
    const result = getResult(response, queryType, dataPath);
    if (store.action) {
      yield* put({data: result, ...store.params, type: store.action});
    }
    tellSuccess(callback, result);
    yield* call(followUp, callback.successActions, callback.successAction, callback.successParams);
  } else {
    yield* call(followUp, callback.failedActions, callback.failedAction, {
      ...callback.failedParams,
      data: response.data ?? null,
    });
  }
  yield* put(stuffActions.customRequestSuccess(store.fetchingName));

  yield* delay(TimeDelay.delay500);
  const next = yield* select(requestQueueSelector);
  if (next && !(yield* select(customFetchingSelector))) {
    yield* put(stuffActions.removeRequestFromQueue());
    yield* put(stuffActions.customRequestAction(next.uri, next.params, next.store, next.callback));
  }
}

export function* customAction(_api: Api, {actions, value}: ReturnType<Stuff['customAction']>) {
  for (const {type, params} of actions) {
    yield* put({...params, value, type});
  }
}

export function* customHandler(
  _api: Api,
  {handler, handlerProps}: ReturnType<Stuff['handlerAction']>,
) {
  yield* call(() => getHandlers()?.handlerAction(handler, handlerProps));
}
