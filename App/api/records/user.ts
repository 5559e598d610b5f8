import type {ServerStyle} from './block';
import type {UserDeliveryAddress} from './delivery';
import type {AttachedFile} from './file';
import type {City} from './location';
import type {ActualOrder, LegalEntity} from './order';

/** Additional phone number of the user. A new one has no `id` yet. */
export type UserPhone = {id?: number; user_id?: number; value?: string; errors?: unknown};

/** Choices in the user's last order. They are the defaults for the next order. */
export type LastOrderData = {
  settlement_id?: number;
  delivery_type_id?: number;
  payment_type_id?: number;
  pickup_point_id?: number;
  notify_before?: number;
  legal_entity?: LegalEntity;
  /** Set if the order was delivered to an address. */
  delivery?: UserDeliveryAddress;
};

/** The signed-in user. */
export type UserRecord = {
  id: number;
  /** An `id` from `Constants.personTypes`. */
  person_type?: number;
  name?: string;
  email?: string;
  phone?: string;
  photo_url?: string | null;
  settlement_id?: number;
  settlement?: City;
  district_id?: number;
  /** 1 if the user has confirmed that they are of age. */
  is_mature?: 0 | 1;
  is_mobile_developer?: boolean;
  is_bonus_enabled?: boolean;
  has_counterparty?: boolean;
  has_checkout_comment?: boolean;
  oauth?: unknown;
  sberbank_auth?: {token?: string};
  last_order_data?: LastOrderData | null;
  jp_organizer_name?: string;
  jp_can_self_purchase?: boolean;
  active_jp_purchase?: {id?: number} | null;
  /** Whether wholesale prices come first, even for a private person. */
  isWholesalePricePriority?: boolean;
};

export type CurrencyRecord = {
  id: number;
  name: string;
  /** Currency symbol after prices, such as "₽". */
  grapheme?: string;
  description?: string;
  rate?: string;
};

/** Person or company that the user can buy for. */
export type Counterparty = {
  id: number;
  type?: 'individual' | 'legalEntity';
  name?: string;
  /** Tax number of a company. */
  description?: string;
  isSelected?: boolean;
};

/** Counterparty in a reconciliation act. Only a company has an `inn` (tax number). */
export type ReconciledCounterparty = {id: number; name?: string; inn?: string};

export type ManagedCounterparty = ReconciledCounterparty & {
  canDelete?: boolean;
  reconciliationActAvailable?: boolean;
  refundAvailable?: boolean;
  refundFormType?: number;
};

export type CounterpartyList<Entry = Counterparty> = {items?: Entry[]; canAdd?: boolean};

/** Request for a list of all payments between a company and the marketplace in a period. */
export type ReconciliationAct = ReconciledCounterparty & {
  /** Dates have the form "31-12-2026". */
  begin_at: string;
  end_at: string;
  as_excel?: boolean;
  as_pdf?: boolean;
  as_original?: boolean;
  comment: string;
};

export type CaptchaType = 'google' | 'yandex';
/** Solved captcha. */
export type Captcha = {type: CaptchaType; token: string};

export type SignUpForm = {
  name?: string;
  email?: string;
  password?: string;
  phone?: string;
  city?: string;
  cityId?: number;
  agreements?: Record<string, boolean>;
  /** Set if the user signs up through a social network. */
  sourceUid?: string;
  oauthSourceId?: number;
};

export type IssueReport = {
  email?: string;
  sender?: string;
  subject?: string;
  message?: string;
  deviceInfo?: string;
  photos?: AttachedFile[];
};

/** Report without the device information, which the app adds. */
export type IssueReportForm = Omit<IssueReport, 'deviceInfo'>;

/** Social network for signing in. `const` is its name in the app. */
export type SocialNetwork = {id: number; const?: string; name?: string; url?: string};

/** User data from a provider of social sign-in. */
export type SocialUser = {type?: string; access_token?: string; [field: string]: unknown};

/**
 * Earlier search: the search query, or the only item that it found. The app can show entries of the
 * other types, but doesn't add them.
 */
export type SearchHistoryEntry =
  | {type: 'search'; name: string}
  | {type: 'category' | 'trademark' | 'link'; id?: number; name: string; url?: string}
  | {type: 'item'; id: number; name: string; sid?: number; url?: string};

export type ProfileCounter = number | string;

/** Way to contact the support: either a link in `url`, or the name of a route in `action`. */
export type MessengerLink = {
  name?: string;
  icon?: string;
  iconDark?: string;
  url?: string | null;
  action?: string | null;
};

/**
 * Row of the profile page. The action "navigate" opens the route `screen`, or `url` if both are
 * set. The route "JP" opens even if there is a `url`.
 */
export type ProfileRow = {
  component?: string;
  /** Page type for the server's analytics. */
  pageType?: string;
  action?: string;
  screen?: string;
  url?: string;
  label?: string;
  subtitle?: string;
  /** Name of an icon. */
  icon?: string;
  /** A number, or a string such as "99+". */
  count?: ProfileCounter;
  values?: Record<string, ProfileCounter>;
  data?: MessengerLink[];
};

/** Large button on the profile page. `id` is the route that it opens. */
export type ProfileButton = {id: string; label?: string; isEnabled?: boolean};

/** Blocks that the app knows on the profile page. The server composes the page. */
export type ServerProfileBlock =
  | {component: 'CounterpartyBlock' | 'EmptyData' | 'GoodsReviews' | 'VersionBlock'}
  | {
      component: 'Person';
      /** `id` is "PersonalData" for the user. For a manager, `data` is set. */
      props: {id: string; title?: string; subtitle?: string; photo?: string | null; data?: Manager};
    }
  | {component: 'BuyOutBlock'; props: BuyOut}
  | {
      component: 'BalanceBlock';
      items: (
        | {component: 'SberCredit'}
        | {
            component: 'BonusBlock';
            props: {qty?: ProfileCounter; pendingQty?: ProfileCounter; isStub?: boolean};
          }
      )[];
    }
  | {component: 'ActualOrderList'; items: ActualOrder[]}
  | {component: 'RowBlock'; items: ProfileRow[]; style?: ServerStyle}
  | {component: 'DoubleButton'; buttons: ProfileButton[]};

/** Block of the profile page, as the app stores it. The app may not know its type. */
export type ProfileBlock = {
  component: string;
  props?: Record<string, unknown>;
  items?: ProfileItem[];
  buttons?: ProfileButton[];
  style?: ServerStyle;
};

export type ProfileItem = ProfileRow & {need_pay?: boolean; [field: string]: unknown};

/** Buyout rate: the share of ordered items that the user has bought. */
export type BuyOut = {
  title?: string;
  name?: string;
  percentValue?: number;
  /** Explanation of the percentage. */
  subtitle?: string;
  hint?: string;
};

/** Manager who looks after the user's purchases. */
export type Manager = {
  id?: number;
  name?: string;
  email?: string;
  /** Phone extension in the office of the user's city. */
  work_phone?: string;
  mobile_phone?: string;
  photoUrl?: string;
  /** Job title. */
  specName?: string;
};

/** Link inside a text from the server. Only the type "link" has a `url`. */
export type InlineLink = {type?: 'link' | 'phone' | 'mail'; value?: string; url?: string};

/** Consent that a form asks for. */
export type Agreement = {
  name: string;
  /** Forms that ask for this consent. */
  screen?: AgreementScreen[];
  isRequired?: boolean;
  templates?: {bottom_text?: string};
  /** Values for the placeholders in `templates`. */
  data?: Record<string, InlineLink>;
};

export type AgreementScreen = 'registration' | 'order';
