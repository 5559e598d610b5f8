import type {ServerStyle} from './block';

/** What the server switches on and names for this version of the app. */
export type AppManifest = {
  /** This version may no longer be used. */
  needForceUpdate?: boolean;
  forceUpdateTitle?: string;
  forceUpdateDescription?: string;
  forceUpdateLinkText?: string;
  /** The store page that the button opens. */
  forceUpdateLink?: string;
  androidUpdateEnable?: boolean;
  androidUpdateType?: number;
  isAvailableUpdateRuStore?: boolean;
  /** Codes at pickup points need no PIN. */
  isOldQR?: boolean;
  showSplashVpn?: boolean;
  splashType?: string;
  /** Versions of the onboarding lists by name; "0" switches a list off. */
  onboardings?: Record<string, string>;
  /** Onboarding lists lie below this address. */
  onboardingsUri?: string;
  /** Site keys of the two captchas. */
  pointer?: string;
  pointer_ya?: string;
  yandexMapApiKey?: string;
  isNewItemRow?: boolean;
  /** Who lends the money for an instalment: addresses of pictures around a text. */
  partnershipBar?: {
    leftIcon?: string;
    leftIconDark?: string;
    rightIcon?: string;
    text?: string;
  };
  maxVideoSize?: number;
  viewAllBlocks?: boolean;
  isStretchedMainScreenPhoto?: boolean;
  /** With a `link` the text is what leads there. */
  systemToast?: {text?: string; type?: string; link?: string};
  storeVersion?: string;
  appLink?: string;
  installerLinks?: Record<string, string>;
  showBonus?: boolean;
  showSavedCards?: boolean;
  spString?: string;
  sberPayEnabled?: boolean;
  isBrowserPayment?: boolean;
  saveCardsUrl?: string;
  /** The marketplace's own shop. */
  hyperInfo?: {name?: string; workTime?: string; address?: string};
  mebelSborkaUrl?: string;
  imageSearch?: string;
  isHideOrderComment?: boolean;
  /** Above the ways of delivery. */
  orderNotice?: string;
  claimInfoUri?: string;
};

/** Where a link of the marketplace leads in the app. */
export type ResolvedRoute = {
  /** `path` is opened by the system. */
  external?: boolean;
  path?: string;
  /** A route of the app, or "WebView". */
  routeName?: string;
  pageId?: number | null;
  categoryId?: number | null;
  trademarkId?: number | null;
  volumeDiscountId?: number | null;
  fullSlug?: string;
  params?: Record<string, unknown>;
};

/** A text page of the site. Servers have two names for its text, which is HTML. */
export type InfoPage = {id: number; title?: string; description?: string; content?: string};

export type ServiceEndpoint = {name: string; base_url: string};

/** A server that developers can switch to. */
export type ServerEntry = {
  id: number;
  name: string;
  url: string;
  environments?: ServiceEndpoint[];
};

export type OnboardingPage = {
  imageUri?: string;
  title?: string;
  description?: string;
  buttonTitle?: string;
  buttonType?: string;
  buttonHandler?: string;
  buttonHandlerParams?: {type?: string; custom_str?: string; [field: string]: unknown};
  secondButtonTitle?: string;
  secondButtonHandler?: string;
  secondButtonHandlerParams?: {custom_str?: string; [field: string]: unknown};
  buttonDarkStyle?: ServerStyle;
  buttonLinearParams?: LinearParams;
  backgroundLinearParams?: LinearParams;
  titleStyle?: ServerStyle;
  tabletTitleStyle?: ServerStyle;
  descriptionStyle?: ServerStyle;
  descriptionTabletStyle?: ServerStyle;
  containerStyle?: ServerStyle;
};

/** A gradient as the server describes it. */
export type LinearParams = {colors?: string[]; [field: string]: unknown};

/** A short sequence of pages that introduces a screen. */
export type OnboardingEntry = {
  id: string;
  /** The route that shows it. */
  screen?: string;
  showUserType?: 'notAuth' | 'auth' | 'all';
  pages?: OnboardingPage[];
  params?: {withStripes?: boolean; withDarkMode?: boolean; [field: string]: unknown};
};

/** Somebody who lets buyers pay later. */
export type InstallmentService = {
  name?: string;
  /** Its terms in short. */
  text?: string;
  link?: string;
  /** A key of the `icons` beside it. */
  iconUri?: string;
  /** For companies. */
  isEntity?: boolean;
};

export type InstallmentInfo = {
  titles?: {modalTitle?: string; topTile?: string; naturalPerson?: string; entity?: string};
  items?: InstallmentService[];
  icons?: Record<string, string>;
  iconsOrder?: string[];
  notice?: {text?: string; textWithLink?: string; link?: string};
};
