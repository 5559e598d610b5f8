import type {PaymentButtonType} from 'App/helpers/order/orders';
import type {DeliveryPaymentType} from './delivery';

/** The server names the states of an invoice in Russian. */
type InvoiceStatus =
  | 'Нет счета'
  | 'Предавторизация'
  | 'Завершение оплаты'
  | 'Оплата завершена'
  | 'Возврат средств'
  | 'Возврат произведён';

/** An invoice of a placed order. */
export type OrderPayment = {
  id: number;
  hash?: string;
  name?: string;
  sum?: number;
  type?: 'default' | 'installment' | 'credit';
  status?: InvoiceStatus;
  paymentButton?: {type?: PaymentButtonType; text?: string; isDisabled?: boolean};
  credit_limits?: {contact_number?: string; limit?: number; start_date?: string}[];
};

/** A way to pay, as the user chooses it. */
export type PaymentType = DeliveryPaymentType & {
  /** The heading that it stands under. */
  group?: string;
  iconUrl?: string;
  iconUrlDark?: string;
  /** The icon is a logo in colours of its own. */
  fullFilledIcon?: boolean;
  iconInTitleUrl?: string;
  subtitle?: string;
  info?: string;
  additional_info?: {
    /** May name `placeholders`: "0 ₽ сегодня, {text}". */
    message?: string;
    text?: string;
    placeholders?: Record<string, {text?: string; type?: string; color?: string}>;
    /** The page of the site that explains it. */
    notice_page_id?: number;
  };
  badge?: PaymentTypeBadge;
  badges?: PaymentTypeBadge[];
  bonus?: number;
  appBackground?: {
    colors?: string[];
    start?: {x: number; y: number};
    end?: {x: number; y: number};
  };
  /** Its instalments can be shown. */
  showWidget?: boolean;
  /** `message` has a place for the link: "{link}". Without a `link`, one signs in at the bank. */
  sberbank?: {message?: string; link?: string; linkText?: string};
  notice_link?: {value?: string; link?: {url?: string; value?: string}};
  /** The same way to pay, but upon receipt. */
  postPaymentId?: number;
};

export type PaymentTypeBadge = {
  text?: string;
  color?: string;
  colorText?: string;
  borderColor?: string;
  startIcon?: string;
  tooltip?: string;
  tooltipHeader?: string;
  href?: string;
  infoColor?: string;
  extra?: unknown;
};

/** A way to pay to which a placed order can change. */
export type OrderPaymentType = Pick<PaymentType, 'id' | 'subtitle' | 'bonus' | 'fullFilledIcon'> & {
  title?: string;
  logoUrl?: string;
  darkLogoUrl?: string;
  selected?: boolean;
  disabled?: boolean;
};

export type OrderPaymentTypeGroup = {title?: string; viewType?: string; items?: OrderPaymentType[]};

/** The same, as the app shows ways to pay. */
export type PaymentTypeGroup = {title?: string; items: (PaymentType & {selected: boolean})[]};

type BonusAmount = {prefix?: string; value?: number};

/** What an order earns in bonuses, and how many of them can be spent on it. */
export type BonusOffer = {
  balance?: {value?: number; tooltip?: string[]};
  receive?: BonusAmount;
  /** `receive`: what it earns nevertheless. */
  afterWriteOff?: {receive?: BonusAmount};
  writeOff?: BonusAmount & {text?: string; isDisabled?: boolean};
  notice?: {text?: string; value?: number | string};
};

/** The page or app link that takes the payment. */
export type GatewayData = {
  url?: string;
  method?: string;
  data?: {sdkBankInvoiceId?: string; tPayAppLink?: string; [field: string]: unknown};
  /** The form's fields, where an order has just been created. */
  body?: Record<string, unknown>;
};

/** `card` names the card to the server. */
export type SavedCard = {card: string; cardLabel?: string; icon?: string; date_out?: string};

/** A bank that takes fast payments; `link` opens its app. */
export type SbpBank = {bankName?: string; logoURL?: string; link?: string};

export type SplitPart = {date?: string; amount?: number; currencyGrapheme?: string};

/** How a payment by instalments divides; each service fills in fields of its own. */
export type SplitInfo = {
  notice?: string;
  parts?: SplitPart[];
  options?: {
    text?: string;
    firstAmount?: number | string;
    amount?: number | string;
    paymentsCount?: string;
    currencyGrapheme?: string;
  }[];
  paymentsInfo?: string;
  link?: string;
  periods?: SplitPeriod[];
};

export type SplitPeriod = {
  name?: string;
  amount?: number;
  currencyGrapheme?: string;
  amountDescription?: string;
  fee?: string;
  parts?: SplitPart[];
};
