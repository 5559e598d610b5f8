import {notificationsActions} from 'App/store/notifications';
import {latest, loaded, ofUser, queued} from './bindings';

const notifications = loaded(() => import('./notifications'));

export const notificationBindings = [
  ofUser(
    latest(
      notificationsActions.subscriptionsRequest,
      notifications('getSubscriptions', () => notificationsActions.subscriptionsFailure()),
    ),
    // One after the other: a refusal must turn back its own switch.
    queued(notificationsActions.subscriptionsChangeRequest, notifications('changeSubscription')),
  ),
];
