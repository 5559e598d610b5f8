import type {Fields} from 'App/helpers/server/coerce';
import {createActions} from 'App/store/actions';
import type {CustomRequest, StuffHandlers} from './state';

type CustomRequestFields = [
  uri: string,
  params?: CustomRequest['params'],
  store?: CustomRequest['store'],
  callback?: CustomRequest['callback'],
  isHere?: CustomRequest['isHere'],
];

const toCustomRequest = (
  ...[uri, params, store, callback, isHere]: CustomRequestFields
): CustomRequest => ({uri, params, store, callback, isHere});

/** Requests and actions that the server describes. */
export const customRequestActions = createActions({
  /** Sends a request. If another one is running, adds it to the queue. */
  customRequest: (...request: CustomRequestFields) => toCustomRequest(...request),
  /** Sends a request immediately. Use `customRequest` instead: it keeps the requests in order. */
  customRequestAction: (...request: CustomRequestFields) => toCustomRequest(...request),
  customRequestSuccess: (fetchingName?: string) => ({fetchingName}),
  addRequestInQueue: (data: CustomRequest) => ({data}),
  removeRequestFromQueue: () => undefined,
  customAction: (actions: {type: string; params?: Fields}[], value?: unknown) => ({
    actions,
    value,
  }),
  handlerAction: (handler: string, handlerProps?: Fields) => ({handler, handlerProps}),
});

export const customRequestHandlers: StuffHandlers<typeof customRequestActions> = {
  CUSTOM_REQUEST: (state, {store}) =>
    store?.fetchingName
      ? {
          ...state,
          customRequestFetching: {...state.customRequestFetching, [store.fetchingName]: true},
        }
      : state,
  CUSTOM_REQUEST_ACTION: state => ({...state, customFetching: true}),
  CUSTOM_REQUEST_SUCCESS: (state, {fetchingName}) => ({
    ...state,
    customFetching: false,
    customRequestFetching: fetchingName
      ? {...state.customRequestFetching, [fetchingName]: false}
      : state.customRequestFetching,
  }),
  ADD_REQUEST_IN_QUEUE: (state, {data}) => ({
    ...state,
    requestQueue: [...state.requestQueue, data],
  }),
  REMOVE_REQUEST_FROM_QUEUE: state => ({...state, requestQueue: state.requestQueue.slice(1)}),
};
