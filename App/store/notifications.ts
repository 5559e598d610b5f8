import type {MindboxSubscription} from 'App/api/records/promotion';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ActionsOf, createActions, createReducer} from './actions';
import {selectChoice} from './choices';
import type {RootState} from './rootReducer';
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
  subscriptionsFailure: () => undefined,
});

/** A category may come once for each channel. */
const isSame = (
  {mindbox_id, transport}: MindboxSubscription,
  other: Partial<MindboxSubscription>,
) => mindbox_id === other.mindbox_id && isEqual({...transport, ...other.transport}, {...transport});

export const reducer = createReducer<
  NotificationsState,
  ActionsOf<typeof notificationsActions> | SignOut
>(INITIAL_STATE, {
  ...forgetUser(INITIAL_STATE),

  SUBSCRIPTIONS_REQUEST: state => ({...state, fetching: true}),
  SUBSCRIPTION_SUCCESS: (state, {data}) => ({
    ...state,
    subscriptions: state.subscriptions?.map(entry =>
      isSame(entry, data) ? {...entry, is_active: data.is_active} : entry,
    ),
  }),
  SUBSCRIPTIONS_SUCCESS: (_state, {data}) => ({fetching: false, subscriptions: data.categories}),
  SUBSCRIPTIONS_FAILURE: state => ({...state, fetching: false}),
});

/** Whether the switch of a category's channel is on. */
export const selectIsSubscribed = (state: RootState, wanted: MindboxSubscription): boolean =>
  !!(
    selectChoice(state, notificationsActions.subscriptionsChangeRequest, ({subscription}) =>
      isSame(subscription, wanted),
    )?.subscription ?? state.notifications.subscriptions?.find(entry => isSame(entry, wanted))
  )?.is_active;
