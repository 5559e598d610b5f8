import type {ServerStyle} from './block';

/** Feature switches and settings that the server sends for this app version. */
export type AppManifest = {
  needForceUpdate?: boolean;
  forceUpdateTitle?: string;
  forceUpdateDescription?: string;
  forceUpdateLinkText?: string;
  /** Store page that the button opens. */
  forceUpdateLink?: string;
  androidUpdateEnable?: boolean;
  androidUpdateType?: number;
  isAvailableUpdateRuStore?: boolean;
  /** Whether the QR code for pickup points contains the user's orders instead of a PIN. */
  isOldQR?: boolean;
  showSplashVpn?: boolean;
  splashType?: string;
  /** Versions of the onboarding lists, keyed by their name. "0" turns a list off. */
  onboardings?: Record<string, string>;
  /** Base URL of the onboarding lists. */
  onboardingsUri?: string;
  /** Site key of the Google captcha. `pointer_ya` is the key of the Yandex captcha. */
  pointer?: string;
  pointer_ya?: string;
  yandexMapApiKey?: string;
  isNewItemRow?: boolean;
  /** Line about an instalment service, shown below prices. The icons are URLs. */
  partnershipBar?: {
    leftIcon?: string;
    leftIconDark?: string;
    rightIcon?: string;
    text?: string;
  };
  maxVideoSize?: number;
  viewAllBlocks?: boolean;
  isStretchedMainScreenPhoto?: boolean;
  /** With a `link`, the text is a button that opens it. */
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
  /** The marketplace's own hypermarket. */
  hyperInfo?: {name?: string; workTime?: string; address?: string};
  mebelSborkaUrl?: string;
  imageSearch?: string;
  isHideOrderComment?: boolean;
  /** Text above the delivery methods. */
  orderNotice?: string;
  claimInfoUri?: string;
};

/** Page that a link of the marketplace opens. */
export type ResolvedRoute = {
  /** Whether `path` is a page outside the app. */
  external?: boolean;
  path?: string;
  /** Name of a route, or "WebView". */
  routeName?: string;
  pageId?: number | null;
  categoryId?: number | null;
  trademarkId?: number | null;
  volumeDiscountId?: number | null;
  fullSlug?: string;
  params?: Record<string, unknown>;
};

/** Text page of the website. Some servers send its HTML in `description`, others in `content`. */
export type InfoPage = {id: number; title?: string; description?: string; content?: string};

export type ServiceEndpoint = {name: string; base_url: string};

/** Server that developers can switch to. */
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

/** Gradient from the server. */
type LinearParams = {colors?: string[]; [field: string]: unknown};

/** Short sequence of pages that introduces a screen. */
export type OnboardingEntry = {
  id: string;
  /** Name of the route that these pages introduce. */
  screen?: string;
  showUserType?: 'notAuth' | 'auth' | 'all';
  pages?: OnboardingPage[];
  params?: {withStripes?: boolean; withDarkMode?: boolean; [field: string]: unknown};
};

export type InstallmentService = {
  name?: string;
  /** Short summary of the terms. */
  text?: string;
  link?: string;
  /** Key in `InstallmentInfo.icons`. */
  iconUri?: string;
  /** Whether the service is for companies. */
  isEntity?: boolean;
};

export type InstallmentInfo = {
  titles?: {modalTitle?: string; topTile?: string; naturalPerson?: string; entity?: string};
  items?: InstallmentService[];
  icons?: Record<string, string>;
  iconsOrder?: string[];
  notice?: {text?: string; textWithLink?: string; link?: string};
};
