import {notificationsActions} from 'App/store/notifications';
import {latest, loaded, ofUser} from './bindings';
import {chosen} from './choices';

const notifications = loaded(() => import('./notifications'));

export const notificationBindings = [
  ofUser(
    latest(
      notificationsActions.subscriptionsRequest,
      notifications('getSubscriptions', notificationsActions.subscriptionsFailure),
    ),
    chosen(
      notificationsActions.subscriptionsChangeRequest,
      () => 'subscriptions',
      notifications('changeSubscription'),
    ),
  ),
];
