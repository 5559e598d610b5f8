import type {AppManifest, InstallmentInfo, ResolvedRoute} from 'App/api/records/app';
import type {SocialNetwork} from 'App/api/records/user';
import type {IconProps} from 'App/components/icons/glyph';
import type {IconName} from 'App/components/icons/Icon';
import type {ToastOptions} from 'App/components/ui/overlays/CustomToast';
import {Constants} from 'App/config/Constants';
import {getToday} from 'App/helpers/dates/timestamps';
import type {Fields} from 'App/helpers/server/coerce';
import type {Creators, HandlersOf} from 'App/store/actions';
import type {SheetName, SheetOptions} from 'App/store/sheets';

export type ToastMessage = {
  /** Same as `params.id`, if that is set. A toast replaces an earlier one with the same id. */
  id: number | string;
  toastType: ToastType;
  text: string;
  params?: ToastOptions & {id?: string; onHide?: (isClosedByUser: boolean) => void};
  timestamp: number;
  /**
   * Failed action that the toast is about. The toast disappears when the user tries the same action
   * again.
   */
  failed?: {type: string};
};
export type ToastType = (typeof Constants.toastType)[keyof typeof Constants.toastType];

export type SnackbarData = {
  message: string;
  subtitle?: string;
  icon?: IconName;
  iconParams?: IconProps;
  buttonTitle?: string;
  buttonParams?: {onPress?: () => void};
  params?: {duration?: number};
};

/** Action to dispatch after a server-driven request. `action` is its type. */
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
  /** URL of the marketplace, or a path on the current server. */
  uri: string;
  params?: {queryType?: string; dataPath?: string; [parameter: string]: unknown};
  /**
   * `action` is the type of the action that receives the response. `fetchingName` is the name of
   * the request's loading flag.
   */
  store?: {action?: string; params?: Fields; fetchingName?: string; [field: string]: unknown};
  callback?: FollowUps & {
    successFunction?: {function: (result: unknown, params?: unknown) => void; params?: unknown};
  };
  /**
   * Whether the user is still on the page that has sent the request. If not, the response must not
   * open another page.
   */
  isHere?: () => boolean;
};

export type TaxationSystem = {id: number; name?: string};

/** Text page of the site, as HTML. */
export type PageText = {id: number; title?: string; text: string};

export type StuffState = {
  /** Oldest first. A new toast replaces the earlier ones, except those with `hideManually`. */
  toastMessages: ToastMessage[];
  snackbarData?: SnackbarData & {timestamp: number};
  swipeModal: {visible: boolean; type: SheetName | null; params: SheetOptions};
  isConnected: boolean;
  /** "vpn", a cellular generation such as "4g", or the platform's network type. */
  connectionType: string;
  infoPages: Record<string, PageText>;
  /** Whether the last requested text page has failed to load, or was empty. */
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
  /** Whether a server-driven request is running. The others wait in `requestQueue`. */
  customFetching: boolean;
  customRequestFetching: Record<string, boolean>;
  requestQueue: CustomRequest[];
  /** PIN from a push notification, for the open PIN screen. */
  pushAutoComplete: string | null;
  /** Whether a guest has confirmed that they are an adult. */
  isUnauthorizedMature: boolean;
  mindboxUUID: string;
  installmentInfo?: InstallmentInfo;
  taxationSystem?: TaxationSystem[];
  fetchingTaxationSystem?: boolean;
  socialNetworks?: SocialNetwork[];
  fetchingSocialNetworks?: boolean;
  fetchingPushPermission?: boolean;
  /** Whether the splash screen has ended. */
  isLoaded: boolean;
  /**
   * Day that the loaded data belongs to. It changes when the user returns to the app on another
   * day.
   */
  day: string;
};

export const HIDDEN_SWIPE_MODAL = {visible: false, type: null, params: Constants.object};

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
  pushAutoComplete: null,
  isUnauthorizedMature: false,
  mindboxUUID: '',
  isLoaded: false,
  day: getToday(),
};

export type StuffHandlers<Actions extends Creators> = HandlersOf<StuffState, Actions>;
