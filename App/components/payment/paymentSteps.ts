/** How far the payment of one invoice has come. */
export type PaymentStep =
  /** The server is asked what there is to pay. */
  | 'checking'
  /** It is asked where. */
  | 'asking'
  /** The buyer is with his bank: on its page, in its kit or in its app. */
  | 'paying'
  /** The bank is done with him. Whether it has paid, only the shop's server knows. */
  | 'confirming'
  /** The server knows of no money yet. */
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
  | 'served'
  /** The buyer asks once more what became of it. */
  | 'asked'
  /** He wants to pay once more: not before the server says that he hasn't. */
  | 'begun';

const OVER = {paid: 'paid', gone: 'gone'} as const;

export const PAYMENT_MOVES: Record<PaymentStep, Partial<Record<PaymentEvent, PaymentStep>>> = {
  checking: {...OVER, unpaid: 'asking', lost: 'failed'},
  asking: {opened: 'paying', lost: 'failed', gone: 'gone'},
  paying: {...OVER, served: 'confirming'},
  confirming: {...OVER, unpaid: 'unconfirmed', lost: 'unconfirmed'},
  unconfirmed: {...OVER, asked: 'confirming', begun: 'checking'},
  failed: {begun: 'checking'},
  paid: {},
  gone: {},
};
