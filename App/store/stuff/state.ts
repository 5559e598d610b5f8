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
  /** The one in `params`, if there is any: the toast replaces an earlier one with that id, and can be hidden by it. */
  id: number | string;
  toastType: ToastType;
  text: string;
  params?: ToastOptions & {id?: string; onHide?: (isClosedByUser: boolean) => void};
  timestamp: number;
  /** The action that has failed: the toast goes when the buyer tries the same again. */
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
  /** Whether the buyer is still on the page of the press: only there the answer leads on. */
  isHere?: () => boolean;
};

export type TaxationSystem = {id: number; name?: string};

/** A page of the site that is no more than a text, as HTML. */
export type PageText = {id: number; title?: string; text: string};

export type StuffState = {
  /** Oldest first; one shows at a time. */
  toastMessages: ToastMessage[];
  snackbarData?: SnackbarData & {timestamp: number};
  swipeModal: {visible: boolean; type: SheetName | null; params: SheetOptions};
  isConnected: boolean;
  /** "vpn", a cellular generation such as "4g", or the platform's network type. */
  connectionType: string;
  infoPages: Record<string, PageText>;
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
  /** A PIN that came with a push message, for the open PIN screen. */
  pushAutoComplete: string | null;
  /** A guest said to be of age. */
  isUnauthorizedMature: boolean;
  mindboxUUID: string;
  /** Absent until there is an answer. */
  installmentInfo?: InstallmentInfo;
  taxationSystem?: TaxationSystem[];
  fetchingTaxationSystem?: boolean;
  socialNetworks?: SocialNetwork[];
  fetchingSocialNetworks?: boolean;
  fetchingPushPermission?: boolean;
  /** The splash animation has ended. */
  isLoaded: boolean;
  /** The day that answers belong to: another one begins when the buyer comes back to the app. */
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

/** How the slice answers to one subject's actions. */
export type StuffHandlers<Actions extends Creators> = HandlersOf<StuffState, Actions>;
