/**
 * Does nothing in browsers: the navigation handles the URL, and there are no push notifications.
 */
export const NotificationContainer = () => null;
