import type {MindboxSubscription} from 'App/api/records/promotion';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ActionsOf, createActions, createReducer} from './actions';
import {type Answer, askFor, failAnswer, storeAnswer} from './answer';
import {selectChoice} from './choices';
import {outdate} from './pages';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';

/** The mailings that the user may get, as the server has them. */
export type NotificationsState = Answer<MindboxSubscription[]>;

export const INITIAL_STATE: NotificationsState = {};

export const notificationsActions = createActions({
  subscriptionsRequest: (question: string) => ({question}),
  /** Carries the wanted `is_active`. */
  subscriptionsChangeRequest: (subscription: MindboxSubscription) => ({subscription}),
  subscriptionSuccess: (data: MindboxSubscription) => ({data}),
  subscriptionsSuccess: (data: {categories?: MindboxSubscription[]}) => ({data}),
  subscriptionsFailure: () => undefined,
  /** Nobody knows any more what the server has. */
  subscriptionsOutdated: () => undefined,
});

/** A category may come once for each channel. */
const isSame = ({mindbox_id, transport}: MindboxSubscription, other: MindboxSubscription) =>
  mindbox_id === other.mindbox_id && isEqual(transport, other.transport);

export const reducer = createReducer<
  NotificationsState,
  ActionsOf<typeof notificationsActions> | SignOut
>(INITIAL_STATE, {
  ...forgetUser(INITIAL_STATE),

  SUBSCRIPTIONS_REQUEST: (state, {question}) => askFor(state, question),
  SUBSCRIPTION_SUCCESS: (state, {data}) => ({
    ...state,
    data: state.data?.map(entry =>
      isSame(entry, data) ? {...entry, is_active: data.is_active} : entry,
    ),
  }),
  SUBSCRIPTIONS_SUCCESS: (state, {data}) => storeAnswer(state, data.categories ?? []),
  SUBSCRIPTIONS_FAILURE: failAnswer,
  SUBSCRIPTIONS_OUTDATED: outdate,
});

/** Whether the switch of a category's channel is on. */
export const selectIsSubscribed = (state: RootState, wanted: MindboxSubscription): boolean =>
  !!(
    selectChoice(state, notificationsActions.subscriptionsChangeRequest, ({subscription}) =>
      isSame(subscription, wanted),
    )?.subscription ?? state.notifications.data?.find(entry => isSame(entry, wanted))
  )?.is_active;
