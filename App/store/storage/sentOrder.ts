import {nextRunStorage} from 'App/platform/nextRunStorage';
import type {SentOrder} from 'App/store/order/placing';
import {pick} from 'es-toolkit/object/pick';
import {parse} from './tabStorage';

const KEY = 'sentOrder';
const DAY = 24 * 60 * 60 * 1000;

/** The fields that tell where an order is paid, and whose goods it has. Who gets it, and where, is stored nowhere. */
const NEEDED = ['type', 'paymentTypeId', 'postPaymentId', 'person_type', 'jp_requests'] as const;

type KeptOrder = {userId: number; at: number; sent: SentOrder};

export const clearSentOrder = () => nextRunStorage.removeItem(KEY).catch(() => undefined);

/** Keeps an order while it is on its way: the app may end before its answer comes. Returns what forgets it. */
export const saveSentOrder = (before: Promise<SentOrder>, userId?: number) => {
  const store = async () => {
    const sent = await before;
    // Goods that join another order can be looked up there, and guests have no list of orders to find a lost one in.
    if (sent.joinedId || !userId) {
      return false;
    }
    const order = pick(sent.order, [...NEEDED]);
    const kept: KeptOrder = {userId, at: Date.now(), sent: {...sent, order}};
    await nextRunStorage.setItem(KEY, JSON.stringify(kept));
    return true;
  };
  const stored = store().catch(() => false);
  return async () => {
    // If this order wasn't stored, another one may be, of which its buyer hasn't heard yet.
    if (await stored) {
      await clearSentOrder();
    }
  };
};

/** The order that was on its way when the app or its buyer's session ended, and whose it is. */
export const getSentOrder = async () => {
  const text = await nextRunStorage.getItem(KEY).catch(() => null);
  const {at = 0, userId, sent} = parse(text) as Partial<KeptOrder>;
  return sent && Date.now() - at < DAY ? {userId, sent: {...sent, isRestored: true}} : undefined;
};
