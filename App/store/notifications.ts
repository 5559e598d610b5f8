import type {MindboxSubscription} from 'App/api/records/promotion';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ActionsOf, createActions, createReducer} from './actions';
import {forgetUser, type SignOut} from './signOut';

export type NotificationsState = {
  fetching: boolean;
  /** Null until the first answer. */
  subscriptions?: MindboxSubscription[] | null;
};

export const INITIAL_STATE: NotificationsState = {fetching: false, subscriptions: null};

export const notificationsActions = createActions({
  subscriptionsRequest: () => undefined,
  /** Carries the wanted `is_active`. */
  subscriptionsChangeRequest: (subscription: MindboxSubscription) => ({subscription}),
  subscriptionSuccess: (data: Partial<MindboxSubscription>) => ({data}),
  subscriptionsSuccess: (data: {categories?: MindboxSubscription[]}) => ({data}),
  /** After a refused change: `subscription` is what was wanted. */
  subscriptionsFailure: (subscription?: MindboxSubscription) => ({subscription}),
});

/** A category may come once for each channel. */
const switchSubscription = (
  {subscriptions}: NotificationsState,
  {mindbox_id, transport}: Partial<MindboxSubscription>,
  isActive = false,
) => {
  const list = subscriptions ?? [];
  const index = list.findIndex(
    entry =>
      entry.mindbox_id === mindbox_id &&
      isEqual({...entry.transport, ...transport}, {...entry.transport}),
  );
  const entry = list[index];
  return entry ? list.with(index, {...entry, is_active: isActive}) : list;
};

export const reducer = createReducer<
  NotificationsState,
  ActionsOf<typeof notificationsActions> | SignOut
>(INITIAL_STATE, {
  ...forgetUser(INITIAL_STATE),

  SUBSCRIPTIONS_REQUEST: state => ({...state, fetching: true}),
  // The switch moves before the server answers.
  SUBSCRIPTIONS_CHANGE_REQUEST: (state, {subscription}) => ({
    fetching: true,
    subscriptions: switchSubscription(state, subscription, subscription.is_active),
  }),
  SUBSCRIPTION_SUCCESS: (state, {data}) => ({
    fetching: false,
    subscriptions: switchSubscription(state, data, data.is_active),
  }),
  SUBSCRIPTIONS_SUCCESS: (_state, {data}) => ({fetching: false, subscriptions: data.categories}),
  SUBSCRIPTIONS_FAILURE: (state, {subscription}) => ({
    fetching: false,
    subscriptions: subscription
      ? switchSubscription(state, subscription, !subscription.is_active)
      : state.subscriptions,
  }),
});
