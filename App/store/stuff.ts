import type {AppManifest, InfoPage, ResolvedRoute} from 'App/api/records/app';
import type {SocialNetwork} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {toMerged} from 'es-toolkit/object/toMerged';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import type {SignOut} from './signOut';

/** Fields of an action that the server describes, or that only its worker reads. */
export type Fields = Record<string, unknown>;

export type ToastMessage = {
  /** Its own, when `params` gives it one: then it replaces the toast that had it, and can be hidden by it. */
  id: number | string;
  toastType: ToastType;
  text: string;
  /** Options of the toast's card. */
  params?: {id?: string; duration?: number; [option: string]: unknown};
};
export type ToastType = (typeof Constants.toastType)[keyof typeof Constants.toastType];

export type SnackbarData = {
  message: string;
  subtitle?: string;
  /** A name of the icon set. */
  icon?: string;
  iconParams?: Fields;
  buttonTitle?: string;
  buttonParams?: {onPress?: () => void; [option: string]: unknown};
  params?: {duration?: number; [option: string]: unknown};
};

/** An action by its type, dispatched after a request that the server described. */
export type FollowUpAction = {action: string; params?: Fields};

export type FollowUps = {
  successActions?: FollowUpAction[];
  successAction?: string;
  successParams?: Fields;
  failedActions?: FollowUpAction[];
  failedAction?: string;
  failedParams?: Fields;
};

export type CustomRequest = {
  /** An address of the marketplace, or a path on the current server. */
  uri: string;
  params?: {queryType?: string; dataPath?: string; [parameter: string]: unknown};
  /** The action that takes the answer, and the name of the request's busy flag. */
  store?: {action?: string; params?: Fields; fetchingName?: string; [field: string]: unknown};
  callback?: FollowUps & {
    successFunction?: {function: (result: unknown, params?: unknown) => void; params?: unknown};
  };
};

type TaxationSystem = {id: number; name?: string};

export type Captcha = {type: 'google' | 'yandex' | null; visible: boolean};

export type StuffState = {
  /** Oldest first; one shows at a time. */
  toastMessages: ToastMessage[];
  snackbarData?: SnackbarData & {timestamp: number};
  swipeModal: {visible: boolean; type: string | null; params: Fields};
  isConnected: boolean;
  /** "vpn", a cellular generation such as "4g", or the platform's network type. */
  connectionType: string;
  infoPages: Record<string, InfoPage>;
  /** The page asked for last didn't come, or came without a text. */
  infoPageError: boolean;
  isCameraAuthorized: boolean | null;
  isCameraAvailable?: boolean;
  shouldOpenCamera: boolean;
  typeCamera: string | null;
  isBoxBarcode?: boolean;
  resolvedLinks: Record<string, ResolvedRoute> | null;
  fetchingOpenUrl: boolean;
  appManifest?: AppManifest;
  appManifestFetching: boolean;
  appManifestError: boolean;
  /** A request that the server described is under way; the others wait in the queue. */
  customFetching: boolean;
  customRequestFetching: Record<string, boolean>;
  requestQueue: CustomRequest[];
  captcha: Captcha;
  isVisibleReviewDialog: boolean;
  /** A PIN that came with a push message, for the open PIN screen. */
  pushAutoComplete: string | null;
  /** A guest said to be of age. */
  isUnauthorizedMature: boolean;
  mindboxUUID: string;
  installmentInfo: Fields;
  taxationSystem?: TaxationSystem[];
  socialNetworks?: SocialNetwork[];
  fetchingSocialNetworks?: boolean;
  fetchingPushPermission?: boolean;
  /** The splash animation has ended. */
  isLoaded: boolean;
};

const HIDDEN_SWIPE_MODAL = {visible: false, type: null, params: Constants.object};

export const INITIAL_STATE: StuffState = {
  toastMessages: [],
  swipeModal: HIDDEN_SWIPE_MODAL,
  isConnected: true,
  connectionType: '',
  infoPages: {},
  infoPageError: false,
  isCameraAuthorized: null,
  shouldOpenCamera: false,
  typeCamera: null,
  resolvedLinks: null,
  fetchingOpenUrl: false,
  appManifestFetching: true,
  appManifestError: false,
  customFetching: false,
  customRequestFetching: {},
  requestQueue: [],
  captcha: {type: null, visible: false},
  isVisibleReviewDialog: false,
  pushAutoComplete: null,
  isUnauthorizedMature: false,
  mindboxUUID: '',
  installmentInfo: {},
  isLoaded: false,
};

type CustomRequestFields = [
  uri: string,
  params?: CustomRequest['params'],
  store?: CustomRequest['store'],
  callback?: CustomRequest['callback'],
];

const toCustomRequest = (
  ...[uri, params, store, callback]: CustomRequestFields
): CustomRequest => ({uri, params, store, callback});

export const stuffActions = createActions({
  showToastMessage: (fields: {
    toastType: ToastType;
    text: string;
    params?: ToastMessage['params'];
  }) => fields,
  /** Without an id the oldest one goes. */
  hideToastMessage: (id?: ToastMessage['id']) => ({id}),
  showSnackbar: (data: SnackbarData) => ({data}),
  hideSnackbar: () => undefined,
  showSwipeModal: (typeModal: string, params?: Fields) => ({typeModal, params}),
  hideSwipeModal: () => undefined,
  updateParamsSwipeModal: (params: Fields) => ({params}),

  saveConnectionStatus: (isConnected: boolean) => ({isConnected}),
  saveConnectionType: (connectionType: string) => ({connectionType}),
  checkState: () => undefined,

  checkPushPermission: () => undefined,
  checkPushPermissionSuccess: () => undefined,
  messagePermission: (typePermission: string, callback?: (result?: boolean) => void) => ({
    typePermission,
    callback,
  }),
  openCameraRequest: (typeCamera: string, onSuccess?: () => void) => ({typeCamera, onSuccess}),
  openCameraSuccess: (typeCamera: string) => ({typeCamera}),
  openCameraFailure: (isCameraAvailable: boolean, typeCamera: string) => ({
    isCameraAvailable,
    typeCamera,
  }),

  pageTextRequest: (pageId: number, onSuccess?: () => void) => ({pageId, onSuccess}),
  pageTextSuccess: (data: InfoPage) => ({data}),
  pageTextFailure: () => undefined,
  clearPageText: (pageId: number) => ({pageId}),
  getInstallmentRequest: () => undefined,
  getInstallmentSuccess: (data: Fields) => ({data}),
  getTaxationSystem: () => undefined,
  getTaxationSystemSuccess: (data: TaxationSystem[]) => ({data}),
  getTaxationSystemFailure: () => undefined,
  getSocialNetworksRequest: () => undefined,
  getSocialNetworksSuccess: (data?: SocialNetwork[]) => ({data}),
  getSocialNetworksFailure: () => undefined,

  getManifestRequest: (noStartup?: boolean) => ({noStartup}),
  getManifestSuccess: (data: AppManifest) => ({data}),
  getManifestFailure: () => undefined,

  openUrl: (link: string, params?: Fields) => ({link, params}),
  openUrlSuccess: () => undefined,
  openUrlFailure: () => undefined,
  checkAppLink: (fields: {
    links: string[];
    onSuccess?: (links: string[], routes: ResolvedRoute[]) => void;
    onFailure?: (link: string) => void;
  }) => fields,
  checkAppLinkSuccess: (data: ResolvedRoute[], links: string[]) => ({data, links}),
  checkAppLinkFailure: () => undefined,
  navigateAction: (
    fields: {
      navigateTo?: string;
      navigateParams?: Fields;
      callback?: FollowUps;
      navigateToBackScreen?: boolean;
    } = {},
  ) => fields,
  setNavigateParams: (params: Fields) => ({params}),
  clearScreen: (screenKey: string) => ({screenKey}),

  customRequest: (...request: CustomRequestFields) => toCustomRequest(...request),
  customRequestAction: (...request: CustomRequestFields) => toCustomRequest(...request),
  customRequestSuccess: (fetchingName?: string) => ({fetchingName}),
  addRequestInQueue: (data: CustomRequest) => ({data}),
  removeRequestFromQueue: () => undefined,
  customAction: (actions: {type: string; params?: Fields}[], value?: unknown) => ({
    actions,
    value,
  }),
  handlerAction: (handler: string, handlerProps?: Fields) => ({handler, handlerProps}),

  manageCaptcha: (data: Captcha) => ({data}),
  splashLoading: (status: boolean) => ({status}),
  setVisibleReviewDialog: (isVisible: boolean) => ({isVisible}),
  setPushAutoComplete: (data: string | null) => ({data}),
  setIsUnauthorizedMatureRequest: (isMature: boolean) => ({isMature}),
  setMindboxUUID: (data: string) => ({data}),
});

type StuffAction = ActionsOf<typeof stuffActions> | SignOut;

const {boxBarcode, barcode, claim} = Constants.cameraTypes;

/** The next user of the device must see neither the PIN nor what was bought. */
const signOut = (state: StuffState): StuffState => ({
  ...state,
  pushAutoComplete: null,
  isVisibleReviewDialog: false,
});

const getNextId = (toasts: ToastMessage[]) =>
  Math.max(0, ...toasts.map(({id}) => (typeof id === 'number' ? id : 0))) + 1;

export const reducer = createReducer<StuffState, StuffAction>(INITIAL_STATE, {
  LOGOUT_SUCCESS: signOut,
  LOGOUT_FAILURE: signOut,

  SHOW_TOAST_MESSAGE: (state, {toastType, text, params}) => {
    const id = params?.id ?? getNextId(state.toastMessages);
    const others = state.toastMessages.filter(toast => toast.id !== id);
    return {...state, toastMessages: [...others, {id, toastType, text, params}]};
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
    swipeModal: {...state.swipeModal, params: toMerged(state.swipeModal.params, params)},
  }),

  SAVE_CONNECTION_STATUS: (state, {isConnected}) => ({...state, isConnected}),
  SAVE_CONNECTION_TYPE: (state, {connectionType}) => ({...state, connectionType}),

  CHECK_PUSH_PERMISSION: state => ({...state, fetchingPushPermission: true}),
  CHECK_PUSH_PERMISSION_SUCCESS: state => ({...state, fetchingPushPermission: false}),
  OPEN_CAMERA_REQUEST: (state, {typeCamera}) => ({
    ...state,
    shouldOpenCamera: false,
    isBoxBarcode: typeCamera === boxBarcode,
    typeCamera: typeCamera === boxBarcode ? barcode : typeCamera,
  }),
  OPEN_CAMERA_SUCCESS: (state, {typeCamera}) => ({
    ...state,
    shouldOpenCamera: typeCamera !== claim,
    isCameraAuthorized: true,
    isCameraAvailable: true,
  }),
  OPEN_CAMERA_FAILURE: (state, {isCameraAvailable, typeCamera}) => ({
    ...state,
    shouldOpenCamera: typeCamera !== claim,
    isCameraAuthorized: false,
    isCameraAvailable,
    isBoxBarcode: false,
  }),

  PAGE_TEXT_REQUEST: state => ({...state, infoPageError: false}),
  PAGE_TEXT_FAILURE: state => ({...state, infoPageError: true}),
  PAGE_TEXT_SUCCESS: (state, {data}) => ({
    ...state,
    infoPageError: !data.content,
    infoPages: {...state.infoPages, [data.id]: data},
  }),
  CLEAR_PAGE_TEXT: (state, {pageId}) => {
    const {[pageId]: _cleared, ...infoPages} = state.infoPages;
    return {...state, infoPages, infoPageError: false};
  },
  GET_INSTALLMENT_SUCCESS: (state, {data}) => ({...state, installmentInfo: data}),
  GET_TAXATION_SYSTEM_SUCCESS: (state, {data}) => ({...state, taxationSystem: data}),
  GET_SOCIAL_NETWORKS_REQUEST: state => ({...state, fetchingSocialNetworks: true}),
  GET_SOCIAL_NETWORKS_SUCCESS: (state, {data}) => ({
    ...state,
    socialNetworks: data,
    fetchingSocialNetworks: false,
  }),
  GET_SOCIAL_NETWORKS_FAILURE: state => ({...state, fetchingSocialNetworks: false}),

  GET_MANIFEST_REQUEST: (state, {noStartup}) => ({
    ...state,
    appManifestFetching: !noStartup,
    appManifestError: false,
  }),
  GET_MANIFEST_SUCCESS: (state, {data}) => ({
    ...state,
    // The same one again is no news: an update would be offered twice.
    appManifest: isEqual(state.appManifest, data) ? state.appManifest : data,
    appManifestFetching: false,
    appManifestError: false,
  }),
  GET_MANIFEST_FAILURE: state => ({...state, appManifestFetching: false, appManifestError: true}),

  OPEN_URL: state => ({...state, fetchingOpenUrl: true}),
  OPEN_URL_SUCCESS: state => ({...state, fetchingOpenUrl: false}),
  OPEN_URL_FAILURE: state => ({...state, fetchingOpenUrl: false}),
  CHECK_APP_LINK_SUCCESS: (state, {data, links}) => ({
    ...state,
    resolvedLinks: {
      ...state.resolvedLinks,
      // A link without an answer stays unknown and is asked again.
      ...Object.fromEntries(links.flatMap((link, i) => (data[i] ? [[link, data[i]]] : []))),
    },
  }),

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

  MANAGE_CAPTCHA: (state, {data}) => ({...state, captcha: data}),
  SPLASH_LOADING: (state, {status}) => ({...state, isLoaded: status}),
  SET_VISIBLE_REVIEW_DIALOG: (state, {isVisible}) => ({
    ...state,
    isVisibleReviewDialog: isVisible,
  }),
  SET_PUSH_AUTO_COMPLETE: (state, {data}) => ({...state, pushAutoComplete: data}),
  SET_IS_UNAUTHORIZED_MATURE_REQUEST: (state, {isMature}) => ({
    ...state,
    isUnauthorizedMature: isMature,
  }),
  SET_MINDBOX_UUID: (state, {data}) => ({...state, mindboxUUID: data}),
});

export const resolvedLinksSelector = ({stuff}: RootState) => stuff.resolvedLinks;
export const isConnectedSelector = ({stuff}: RootState) => stuff.isConnected;
export const connectionTypeSelector = ({stuff}: RootState) => stuff.connectionType;
export const appManifestSelector = ({stuff}: RootState) => stuff.appManifest;
export const customFetchingSelector = ({stuff}: RootState) => stuff.customFetching;
export const requestQueueSelector = ({stuff}: RootState) => stuff.requestQueue[0];
export const isOpenSwipeModal = ({stuff}: RootState) => stuff.swipeModal.visible;
export const getMindboxUUID = ({stuff}: RootState) => stuff.mindboxUUID;
export const socialNetworkUrlSelector = ({stuff}: RootState, name: string) =>
  stuff.socialNetworks?.find(network => network.const === name)?.url ?? '';
export const socialNetworkConstSelector = ({stuff}: RootState, id: number) =>
  stuff.socialNetworks?.find(network => network.id === id)?.const ?? '';
