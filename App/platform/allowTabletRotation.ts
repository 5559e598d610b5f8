/**
 * Does nothing, because only Android needs this. On iOS, the app's settings lock phones to portrait
 * and let tablets rotate. `package.json` excludes `expo-screen-orientation` on iOS, because it
 * would rotate system dialogs on phones.
 */
export const allowTabletRotation = () => undefined;
