import {notificationsActions} from 'App/store/notifications';
import {cancelOnSignOut, latest, lazyWorkers} from './bindings';
import {optimistic} from './mutations';

const notifications = lazyWorkers(() => import('./notifications'));

export const notificationBindings = [
  cancelOnSignOut(
    latest(
      notificationsActions.subscriptionsRequest,
      notifications('getSubscriptions', notificationsActions.subscriptionsFailure),
    ),
    optimistic(
      notificationsActions.subscriptionsChangeRequest,
      () => 'subscriptions',
      notifications('changeSubscription'),
    ),
  ),
];
