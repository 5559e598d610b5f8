import type {PaymentButtonType} from 'App/helpers/order/orders';
import type {DeliveryPaymentType} from './delivery';

/** The server sends the status of an invoice in Russian. */
type InvoiceStatus =
  | 'Нет счета'
  | 'Предавторизация'
  | 'Завершение оплаты'
  | 'Оплата завершена'
  | 'Возврат средств'
  | 'Возврат произведён';

/** Invoice of a placed order. */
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

export type PaymentType = DeliveryPaymentType & {
  /** Heading above the payment method. */
  group?: string;
  iconUrl?: string;
  iconUrlDark?: string;
  /** Whether the icon is a logo with its own colours. */
  fullFilledIcon?: boolean;
  iconInTitleUrl?: string;
  subtitle?: string;
  info?: string;
  additional_info?: {
    /** Can contain the names of `placeholders`, for example "0 ₽ сегодня, {text}". */
    message?: string;
    text?: string;
    placeholders?: Record<string, {text?: string; type?: string; color?: string}>;
    /** Page of the website that explains the payment method. */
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
  /** Whether to show how the payment is split into instalments. */
  showWidget?: boolean;
  /**
   * `message` contains the placeholder "{link}". It becomes a link to the URL in `link`, or to the
   * bank's sign-in if there is no URL.
   */
  sberbank?: {message?: string; link?: string; linkText?: string};
  notice_link?: {value?: string; link?: {url?: string; value?: string}};
  /** Replaces `id` in the order if the user pays after receiving the items. */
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

/** Payment method to which a placed order can be changed. */
export type OrderPaymentType = Pick<PaymentType, 'id' | 'subtitle' | 'bonus' | 'fullFilledIcon'> & {
  title?: string;
  logoUrl?: string;
  darkLogoUrl?: string;
  selected?: boolean;
  disabled?: boolean;
};

export type OrderPaymentTypeGroup = {title?: string; viewType?: string; items?: OrderPaymentType[]};

/** Payment methods for a placed order, converted to the type that the components use. */
export type PaymentTypeGroup = {title?: string; items: (PaymentType & {selected: boolean})[]};

type BonusAmount = {prefix?: string; value?: number};

/** Bonuses that the user earns with an order, and how many they can spend on it. */
export type BonusOffer = {
  balance?: {value?: number; tooltip?: string[]};
  receive?: BonusAmount;
  /** `receive` is what the user still earns if they spend bonuses. */
  afterWriteOff?: {receive?: BonusAmount};
  writeOff?: BonusAmount & {text?: string; isDisabled?: boolean};
  notice?: {text?: string; value?: number | string};
};

/** Web page or app link for the payment. */
export type GatewayData = {
  url?: string;
  method?: string;
  data?: {sdkBankInvoiceId?: string; tPayAppLink?: string; [field: string]: unknown};
  /** Fields of the payment form. Set if the order has just been created. */
  body?: Record<string, unknown>;
};

/** `card` identifies the card on the server. */
export type SavedCard = {card: string; cardLabel?: string; icon?: string; date_out?: string};

/** Bank that supports fast payments. `link` opens its app. */
export type SbpBank = {bankName?: string; logoURL?: string; link?: string};

export type SplitPart = {date?: string; amount?: number; currencyGrapheme?: string};

/** How a payment is split into instalments. Each service fills in different fields. */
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
