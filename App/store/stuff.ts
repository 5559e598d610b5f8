import type {AppManifest} from 'App/api/records/app';
import {Constants} from 'App/config/Constants';
import {merge} from 'es-toolkit/object/merge';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import type {SheetOptions, SheetRequest, SheetUpdate, ShowSheet} from './sheets';
import {resetOnSignOut, type SignOut} from './signOut';
import {customRequestActions, customRequestHandlers} from './stuff/customRequests';
import {linkActions, linkHandlers} from './stuff/links';
import {permissionActions, permissionHandlers} from './stuff/permissions';
import {referenceActions, referenceHandlers} from './stuff/reference';
import {
  type CustomRequest,
  type FollowUpAction,
  HIDDEN_SWIPE_MODAL,
  INITIAL_STATE,
  type SnackbarData,
  type StuffState,
  type ToastMessage,
  type ToastType,
} from './stuff/state';

export {
  type CustomRequest,
  type FollowUpAction,
  INITIAL_STATE,
  type SnackbarData,
  type ToastMessage,
  type ToastType,
};

const appActions = createActions({
  showToastMessage: (fields: {
    toastType: ToastType;
    text: string;
    params?: ToastMessage['params'];
    failed?: ToastMessage['failed'];
  }) => fields,
  /** Without `id`, hides the oldest toast. */
  hideToastMessage: (id?: ToastMessage['id']) => ({id}),
  showSnackbar: (data: SnackbarData) => ({data}),
  hideSnackbar: () => undefined,
  showSwipeModal: (...[typeModal, params]: SheetRequest) => ({typeModal, params}),
  hideSwipeModal: () => undefined,
  updateParamsSwipeModal: (params: SheetUpdate) => ({params}),

  saveConnectionStatus: (isConnected: boolean) => ({isConnected}),
  saveConnectionType: (connectionType: string) => ({connectionType}),
  checkState: () => undefined,
  /** The app has returned to the foreground. */
  appReturned: () => undefined,
  /** The user has gone to another page. */
  pageShown: () => undefined,
  /** A new day has begun, so data from the day before must be reloaded. */
  dayBegan: (day: string) => ({day}),

  getManifestRequest: (noStartup?: boolean) => ({noStartup}),
  getManifestSuccess: (data: AppManifest) => ({data}),
  getManifestFailure: () => undefined,

  splashLoading: (status: boolean) => ({status}),
  setPushAutoComplete: (data: string | null) => ({data}),
  setIsUnauthorizedMatureRequest: (isMature: boolean) => ({isMature}),
  setMindboxUUID: (data: string) => ({data}),
});

export const stuffActions = {
  ...appActions,
  ...permissionActions,
  ...referenceActions,
  ...linkActions,
  ...customRequestActions,
  showSwipeModal: appActions.showSwipeModal as ShowSheet<
    ReturnType<typeof appActions.showSwipeModal>
  >,
};

export const showOffline = () =>
  stuffActions.showSnackbar({message: 'Пропало интернет-соединение'});

type StuffAction = ActionsOf<typeof stuffActions> | SignOut;

/** State of the device, the app and its open screens. It survives a sign-out. */
// biome-ignore format: grouped by subject.
const KEPT_AFTER_SIGN_OUT: (keyof StuffState)[] = [
  'toastMessages', 'snackbarData', 'swipeModal', 'isLoaded', 'day',
  'isConnected', 'connectionType', 'mindboxUUID', 'fetchingPushPermission',
  'appManifest', 'appManifestFetching', 'appManifestError',
  'infoPages', 'infoPageError', 'resolvedLinks', 'fetchingOpenUrl',
  'installmentInfo', 'taxationSystem', 'fetchingTaxationSystem',
  'socialNetworks', 'fetchingSocialNetworks',
];

const getNextId = (toasts: ToastMessage[]) =>
  Math.max(0, ...toasts.map(({id}) => (typeof id === 'number' ? id : 0))) + 1;

export const reducer = createReducer<StuffState, StuffAction>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE, KEPT_AFTER_SIGN_OUT),

  SHOW_TOAST_MESSAGE: (state, {toastType, text, params, failed}) => {
    const id = params?.id ?? getNextId(state.toastMessages);
    const others = state.toastMessages.filter(toast => toast.id !== id);
    const toast = {id, toastType, text, params, failed, timestamp: Date.now()};
    return {...state, toastMessages: [...others, toast]};
  },
  HIDE_TOAST_MESSAGE: (state, {id = state.toastMessages[0]?.id}) => ({
    ...state,
    toastMessages: state.toastMessages.filter(toast => toast.id !== id),
  }),
  SHOW_SNACKBAR: (state, {data}) => ({
    ...state,
    snackbarData: {...data, timestamp: Date.now()},
  }),
  HIDE_SNACKBAR: state => ({...state, snackbarData: undefined}),
  SHOW_SWIPE_MODAL: (state, {typeModal, params = Constants.object}) => ({
    ...state,
    swipeModal: {visible: true, type: typeModal, params},
  }),
  HIDE_SWIPE_MODAL: state => ({...state, swipeModal: HIDDEN_SWIPE_MODAL}),
  UPDATE_PARAMS_SWIPE_MODAL: (state, {params}) => ({
    ...state,
    swipeModal: {
      ...state.swipeModal,
      // Don't use es-toolkit's `toMerged` instead: its deep copy would add code to the startup
      // bundle.
      params: merge<SheetOptions, object>(merge({}, state.swipeModal.params), params),
    },
  }),

  SAVE_CONNECTION_STATUS: (state, {isConnected}) => ({...state, isConnected}),
  SAVE_CONNECTION_TYPE: (state, {connectionType}) => ({...state, connectionType}),
  DAY_BEGAN: (state, {day}) => ({...state, day}),

  GET_MANIFEST_REQUEST: (state, {noStartup}) => ({
    ...state,
    appManifestFetching: !noStartup,
    appManifestError: false,
  }),
  GET_MANIFEST_SUCCESS: (state, {data}) => ({
    ...state,
    // Keep the reference if the manifest hasn't changed. Otherwise, the app would offer an update
    // twice.
    appManifest: isEqual(state.appManifest, data) ? state.appManifest : data,
    appManifestFetching: false,
    appManifestError: false,
  }),
  GET_MANIFEST_FAILURE: state => ({...state, appManifestFetching: false, appManifestError: true}),

  SPLASH_LOADING: (state, {status}) => ({...state, isLoaded: status}),
  SET_PUSH_AUTO_COMPLETE: (state, {data}) => ({...state, pushAutoComplete: data}),
  SET_IS_UNAUTHORIZED_MATURE_REQUEST: (state, {isMature}) => ({
    ...state,
    isUnauthorizedMature: isMature,
  }),
  SET_MINDBOX_UUID: (state, {data}) => ({...state, mindboxUUID: data}),

  ...permissionHandlers,
  ...referenceHandlers,
  ...linkHandlers,
  ...customRequestHandlers,
});

export const resolvedLinksSelector = ({stuff}: RootState) => stuff.resolvedLinks;
export const isConnectedSelector = ({stuff}: RootState) => stuff.isConnected;
/**
 * Whether the device is offline. Also checks `connectionType`, because `isConnected` changes only
 * after a delay.
 */
export const selectIsOffline = ({stuff}: RootState) =>
  !stuff.isConnected || stuff.connectionType === 'none';
export const selectDay = ({stuff}: RootState) => stuff.day;
export const connectionTypeSelector = ({stuff}: RootState) => stuff.connectionType;
export const appManifestSelector = ({stuff}: RootState) => stuff.appManifest;
export const customFetchingSelector = ({stuff}: RootState) => stuff.customFetching;
export const requestQueueSelector = ({stuff}: RootState) => stuff.requestQueue[0];
export const isOpenSwipeModal = ({stuff}: RootState) => stuff.swipeModal.visible;
export const getMindboxUUID = ({stuff}: RootState) => stuff.mindboxUUID;
export const socialNetworkUrlSelector = ({stuff}: RootState, name: string) =>
  stuff.socialNetworks?.find(network => network.const === name)?.url ?? '';
export const socialNetworkConstSelector = ({stuff}: RootState, id?: number) =>
  stuff.socialNetworks?.find(network => network.id === id)?.const ?? '';
