import {nextRunStorage} from 'App/platform/nextRunStorage';
import type {SentOrder} from 'App/store/order/placing';
import {pick} from 'es-toolkit/object/pick';
import {parse} from './tabStorage';

const KEY = 'sentOrder';
const DAY = 24 * 60 * 60 * 1000;

/**
 * Fields that determine where the order is paid and whose items it contains. The recipient and the
 * address are never stored.
 */
const STORED_FIELDS = [
  'type',
  'paymentTypeId',
  'postPaymentId',
  'person_type',
  'jp_requests',
] as const;

type StoredOrder = {userId: number; at: number; sent: SentOrder};

export const clearSentOrder = () => nextRunStorage.removeItem(KEY).catch(() => undefined);

/**
 * Stores an order while it is being placed, because the app may close before the response arrives.
 * Returns a function that deletes the stored order.
 */
export const saveSentOrder = (sentOrder: Promise<SentOrder>, userId?: number) => {
  const store = async () => {
    const sent = await sentOrder;
    // Store the order only if the next run can find it as a new one in the user's order lists.
    // Guests have no such lists, and items that join an earlier order don't create a new one.
    if (sent.joinedId || !userId) {
      return false;
    }
    const order = pick(sent.order, [...STORED_FIELDS]);
    const entry: StoredOrder = {userId, at: Date.now(), sent: {...sent, order}};
    await nextRunStorage.setItem(KEY, JSON.stringify(entry));
    return true;
  };
  const stored = store().catch(() => false);
  return async () => {
    // Delete the stored order only if it is this order. The storage may contain another order,
    // whose result the user doesn't know yet.
    if (await stored) {
      await clearSentOrder();
    }
  };
};

/**
 * Returns the order that was being placed when the app closed or the session ended, with the id of
 * its user. Orders older than a day are ignored.
 */
export const getSentOrder = async () => {
  const text = await nextRunStorage.getItem(KEY).catch(() => null);
  const {at = 0, userId, sent} = parse(text) as Partial<StoredOrder>;
  return sent && Date.now() - at < DAY ? {userId, sent: {...sent, isRestored: true}} : undefined;
};
