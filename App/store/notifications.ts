import type {MindboxSubscription} from 'App/api/records/promotion';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ActionsOf, createActions, createReducer} from './actions';
import {selectPendingMutation} from './mutations';
import {markStale} from './pagedList';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

/**
 * Mailings that the user can subscribe to. Changes are stored here once the server has confirmed
 * them.
 */
type NotificationsState = Query<MindboxSubscription[]>;

export const INITIAL_STATE: NotificationsState = {};

export const notificationsActions = createActions({
  subscriptionsRequest: (queryKey: string) => ({queryKey}),
  /** `is_active` of `subscription` is the desired value. */
  subscriptionsChangeRequest: (subscription: MindboxSubscription) => ({subscription}),
  subscriptionSuccess: (data: MindboxSubscription) => ({data}),
  subscriptionsSuccess: (data: {categories?: MindboxSubscription[]}) => ({data}),
  subscriptionsFailure: () => undefined,
  /** The subscriptions may have changed on the server, so they become stale. */
  markSubscriptionsStale: () => undefined,
});

/** Compares the channels, too, because a category can have one entry for each channel. */
const isSameMailing = ({mindbox_id, transport}: MindboxSubscription, other: MindboxSubscription) =>
  mindbox_id === other.mindbox_id && isEqual(transport, other.transport);

export const reducer = createReducer<
  NotificationsState,
  ActionsOf<typeof notificationsActions> | SignOut
>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE),

  SUBSCRIPTIONS_REQUEST: (state, {queryKey}) => startQuery(state, queryKey),
  SUBSCRIPTION_SUCCESS: (state, {data}) => ({
    ...state,
    data: state.data?.map(entry =>
      isSameMailing(entry, data) ? {...entry, is_active: data.is_active} : entry,
    ),
  }),
  SUBSCRIPTIONS_SUCCESS: (state, {data}) => finishQuery(state, data.categories ?? []),
  SUBSCRIPTIONS_FAILURE: failQuery,
  MARK_SUBSCRIPTIONS_STALE: markStale,
});

/** A pending change by the user overrides the server's value. */
export const selectIsSubscribed = (state: RootState, mailing: MindboxSubscription): boolean => {
  const pendingChange = selectPendingMutation(
    state,
    notificationsActions.subscriptionsChangeRequest,
    ({subscription}) => isSameMailing(subscription, mailing),
  );
  const confirmed = state.notifications.data?.find(entry => isSameMailing(entry, mailing));
  const current = pendingChange?.subscription ?? confirmed;
  return !!current?.is_active;
};
