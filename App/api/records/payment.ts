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
  iconUrl?: string;
  iconUrlDark?: string;
  iconInTitleUrl?: string;
  selected?: boolean;
  subtitle?: string;
  info?: string;
  additional_info?: {
    message?: string;
    text?: string;
    placeholders?: unknown;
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
  showWidget?: boolean;
  /** `message` has a place for the link: "{link}". */
  sberbank?: {message?: string; link?: string; linkText?: string};
  notice_link?: {link?: {url?: string; value?: string}};
};

export type PaymentTypeBadge = {text?: string; infoColor?: string; extra?: unknown};

export type PaymentTypeGroup = {title?: string; items?: PaymentType[]};

/** The page or app link that takes the payment. */
export type GatewayData = {
  url?: string;
  method?: string;
  data?: {sdkBankInvoiceId?: string; tPayAppLink?: string; [field: string]: unknown};
};

/** `card` names the card to the server. */
export type SavedCard = {card: string; cardLabel?: string; icon?: string; date_out?: string};

/** A bank that takes fast payments; `link` opens its app. */
export type SbpBank = {bankName?: string; logoURL?: string; link?: string};

type SplitPart = {date?: string; amount?: number; currencyGrapheme?: string};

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
  periods?: {
    name?: string;
    amount?: number;
    currencyGrapheme?: string;
    amountDescription?: string;
    fee?: string;
    parts?: SplitPart[];
  }[];
};
