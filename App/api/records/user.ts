import type {ServerStyle} from './block';
import type {UserDeliveryAddress} from './delivery';
import type {AttachedFile} from './file';
import type {City} from './location';
import type {ActualOrder, LegalEntity} from './order';

/** A further number of the user's; a new one has no id yet. */
export type UserPhone = {id?: number; user_id?: number; value?: string; errors?: unknown};

/** How the user's last order was delivered and paid. */
export type LastOrderData = {
  settlement_id?: number;
  delivery_type_id?: number;
  payment_type_id?: number;
  pickup_point_id?: number;
  notify_before?: number;
  legal_entity?: LegalEntity;
  /** Of an order that came to the door. */
  delivery?: UserDeliveryAddress;
};

/** The signed-in user. */
export type UserRecord = {
  id: number;
  /** One of the constants' `personTypes`. */
  person_type?: number;
  name?: string;
  email?: string;
  phone?: string;
  photo_url?: string | null;
  settlement_id?: number;
  settlement?: City;
  district_id?: number;
  /** Has confirmed to be of age. */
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
  /** Wholesale prices come first, even for a private person. */
  isWholesalePricePriority?: boolean;
};

export type CurrencyRecord = {
  id: number;
  name: string;
  /** The sign after prices, such as "₽". */
  grapheme?: string;
  description?: string;
  rate?: string;
};

/** A person or company that the user can buy for. */
export type Counterparty = {
  id: number;
  type?: 'individual' | 'legalEntity';
  name?: string;
  /** The tax number of a company. */
  description?: string;
  isSelected?: boolean;
};

/** The same in a reconciliation act. A person has no tax number. */
export type ReconciledCounterparty = {id: number; name?: string; inn?: string};

/** The same with what the user may do with it. */
export type ManagedCounterparty = ReconciledCounterparty & {
  canDelete?: boolean;
  reconciliationActAvailable?: boolean;
  refundAvailable?: boolean;
  refundFormType?: number;
};

export type CounterpartyList<Entry = Counterparty> = {items?: Entry[]; canAdd?: boolean};

/** What a company and the marketplace have paid each other in a period. */
export type ReconciliationAct = ReconciledCounterparty & {
  /** "31-12-2026", as all dates here. */
  begin_at: string;
  end_at: string;
  as_excel?: boolean;
  as_pdf?: boolean;
  as_original?: boolean;
  comment: string;
};

/** One of the constants' `captchaType`. */
export type CaptchaType = 'google' | 'yandex';
/** A solved captcha. */
export type Captcha = {type: CaptchaType; token: string};

/** The form of a new account. */
export type SignUpForm = {
  name?: string;
  email?: string;
  password?: string;
  phone?: string;
  city?: string;
  cityId?: number;
  agreements?: Record<string, boolean>;
  /** Set when a social network vouches for the user. */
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

/** Without what the app adds of the device. */
export type IssueReportForm = Omit<IssueReport, 'deviceInfo'>;

/** A social network that users can sign in with; `const` is its name in the app. */
export type SocialNetwork = {id: number; const?: string; name?: string; url?: string};

/** What an identity provider tells of a user who signs in through it. */
export type SocialUser = {type?: string; access_token?: string; [field: string]: unknown};

/** A search of the user: a text, or the one page that a text led to. */
export type SearchHistoryEntry =
  | {type: 'search'; name: string}
  | {type: 'category' | 'trademark' | 'link'; id?: number; name: string; url?: string}
  | {type: 'item'; id: number; name: string; sid?: number; url?: string};

export type ProfileCounter = number | string;

/** A way to reach the support: a link, or by `action` a route of the app. */
export type MessengerLink = {
  name?: string;
  icon?: string;
  iconDark?: string;
  url?: string | null;
  action?: string | null;
};

/** A row of the profile page; `screen` is the route that it opens, unless there is an address. */
export type ProfileRow = {
  component?: string;
  /** For the server's own reports. */
  pageType?: string;
  action?: string;
  screen?: string;
  url?: string;
  label?: string;
  subtitle?: string;
  /** The name of one. */
  icon?: string;
  /** "99+" where the server stops counting. */
  count?: ProfileCounter;
  values?: Record<string, ProfileCounter>;
  data?: MessengerLink[];
};

/** A large button of the profile page; `id` is the route that it opens. */
export type ProfileButton = {id: string; label?: string; isEnabled?: boolean};

/** What is known of the profile page, which the server composes. */
export type ServerProfileBlock =
  | {component: 'CounterpartyBlock' | 'EmptyData' | 'GoodsReviews' | 'VersionBlock'}
  | {
      component: 'Person';
      /** `id`: "PersonalData" for the user himself. */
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

/** A part of the page as the app keeps it, whatever it may be. */
export type ProfileBlock = {
  component: string;
  props?: Record<string, unknown>;
  items?: ProfileItem[];
  buttons?: ProfileButton[];
  style?: ServerStyle;
};

export type ProfileItem = ProfileRow & {need_pay?: boolean; [field: string]: unknown};

/** How much of what was ordered the user has taken. */
export type BuyOut = {
  title?: string;
  name?: string;
  percentValue?: number;
  /** What it means. */
  subtitle?: string;
  hint?: string;
};

/** Who looks after the user's purchases. */
export type Manager = {
  id?: number;
  name?: string;
  email?: string;
  /** An extension in the office of the user's city. */
  work_phone?: string;
  mobile_phone?: string;
  photoUrl?: string;
  /** The job. */
  specName?: string;
};

/** A text inside a server's text that leads somewhere; the `url` is a link's. */
export type InlineLink = {type?: 'link' | 'phone' | 'mail'; value?: string; url?: string};

/** A consent that forms ask for. */
export type Agreement = {
  name: string;
  /** The forms that ask for it. */
  screen?: AgreementScreen[];
  isRequired?: boolean;
  templates?: {bottom_text?: string};
  /** What stands for the template's placeholders. */
  data?: Record<string, InlineLink>;
};

export type AgreementScreen = 'registration' | 'order';
