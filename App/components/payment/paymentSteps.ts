/** How far the payment of one invoice has come. */
export type PaymentStep =
  /** Only an address has asked for it: the buyer's own press begins it. */
  | 'offered'
  /** The server is asked what there is to pay. */
  | 'checking'
  /** It is asked where. */
  | 'asking'
  /** The buyer is with his bank: on its page, in its kit or in its app. */
  | 'paying'
  /** The bank is done with him. Whether it has paid, only the shop's server knows. */
  | 'confirming'
  /** The server knows of no money yet, or nobody knows. */
  | 'unconfirmed'
  /** Nothing was opened, or nobody knows whether it was. */
  | 'failed'
  | 'paid'
  /** The invoice was cancelled, or another has taken its place. */
  | 'gone';

export type PaymentEvent =
  /** The server's word about the invoice, or none. */
  | 'paid'
  | 'unpaid'
  | 'gone'
  | 'lost'
  /** The server has named where to pay. */
  | 'opened'
  /** The bank's page has led to its end. */
  | 'ended'
  /** The bank is done with him in another way: its app goes on, or its page has broken off. */
  | 'served'
  /** He is back from a page outside the app, where nobody sees what he does. */
  | 'returned'
  /** The buyer asks once more what became of it. */
  | 'asked'
  /** He wants to pay once more: not before the server says that he hasn't. */
  | 'begun';

const OVER = {paid: 'paid', gone: 'gone'} as const;

type PaymentMoves = Record<PaymentStep, Partial<Record<PaymentEvent, PaymentStep>>>;

export const PAYMENT_TRANSITIONS: PaymentMoves = {
  offered: {begun: 'checking'},
  checking: {...OVER, unpaid: 'asking', lost: 'failed'},
  asking: {opened: 'paying', lost: 'failed', gone: 'gone'},
  paying: {...OVER, ended: 'confirming', served: 'confirming', returned: 'confirming'},
  confirming: {...OVER, unpaid: 'unconfirmed', lost: 'unconfirmed'},
  unconfirmed: {...OVER, asked: 'confirming', begun: 'checking'},
  failed: {begun: 'checking'},
  paid: {},
  gone: {},
};

/**
 * Of an order that a guest has just placed. The server tells about it only by the secret of a link that he is
 * mailed, so the end of the bank's page has to count, and where that can't be seen, his own word.
 */
export const GUEST_TRANSITIONS: PaymentMoves = {
  ...PAYMENT_TRANSITIONS,
  paying: {...OVER, ended: 'paid', served: 'unconfirmed', returned: 'unconfirmed'},
  unconfirmed: {ended: 'paid', begun: 'paying'},
};
