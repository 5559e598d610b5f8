export type PaymentStep =
  /** The page was opened by a link, so the user has to confirm that they want to pay. */
  | 'offered'
  /** Checking on the server whether the invoice still has to be paid. */
  | 'checking'
  /** Requesting the bank's page or link from the server. */
  | 'opening'
  /** The user is at the bank: on its page, in its SDK or in its app. */
  | 'paying'
  /** The user may have paid. Checking on the server whether the payment has arrived. */
  | 'confirming'
  /** The server hasn't confirmed the payment yet, or the check has failed. */
  | 'unconfirmed'
  /** The payment couldn't be opened, or the response was lost. */
  | 'failed'
  | 'paid'
  /** The invoice was cancelled or replaced, or the user has to choose its credit line again. */
  | 'gone';

export type PaymentEvent =
  // `paid`, `unpaid`, `gone` and `lost` are the results of a check on the server. `lost` means that
  // the request has failed. `gone` and `lost` are also sent if the payment can't be opened.
  | 'paid'
  | 'unpaid'
  | 'gone'
  | 'lost'
  /** The server has sent the bank's page or link. */
  | 'opened'
  /** The bank's page or SDK has finished, or a guest has confirmed that they have paid. */
  | 'ended'
  /** The bank's page or SDK has broken off, or the payment continues in the bank's app. */
  | 'interrupted'
  /** The user is back from a page outside the app. The app can't see what they did there. */
  | 'returned'
  /** The user wants to check again whether the payment has arrived. */
  | 'checkPressed'
  /**
   * The user wants to pay. First check on the server that the invoice is still unpaid, except for
   * guests.
   */
  | 'payPressed';

const OVER = {paid: 'paid', gone: 'gone'} as const;

type PaymentMoves = Record<PaymentStep, Partial<Record<PaymentEvent, PaymentStep>>>;

export const PAYMENT_TRANSITIONS: PaymentMoves = {
  offered: {payPressed: 'checking'},
  checking: {...OVER, unpaid: 'opening', lost: 'failed'},
  opening: {opened: 'paying', lost: 'failed', gone: 'gone'},
  paying: {...OVER, ended: 'confirming', interrupted: 'confirming', returned: 'confirming'},
  confirming: {...OVER, unpaid: 'unconfirmed', lost: 'unconfirmed'},
  unconfirmed: {...OVER, checkPressed: 'confirming', payPressed: 'checking'},
  failed: {payPressed: 'checking'},
  paid: {},
  gone: {},
};

/**
 * Transitions for an order that a guest has just placed. Except for SBP payments, the app can't
 * check whether the order is paid, because the server shows it only with the secret link from the
 * guest's email. So the order counts as paid when the bank's page or SDK has finished. If the app
 * can't see that, it asks the guest.
 */
export const GUEST_TRANSITIONS: PaymentMoves = {
  ...PAYMENT_TRANSITIONS,
  paying: {...OVER, ended: 'paid', interrupted: 'unconfirmed', returned: 'unconfirmed'},
  unconfirmed: {ended: 'paid', payPressed: 'paying'},
};
