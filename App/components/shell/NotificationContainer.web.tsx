/** In a browser the address belongs to the navigation, and nobody sends push messages. */
export const NotificationContainer = () => null;
