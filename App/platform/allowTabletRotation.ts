/**
 * iOS keeps phones upright, and lets tablets turn, by the app's own settings. `package.json` leaves the package that does
 * so on Android out there: it would turn the system's dialogs on phones.
 */
export const allowTabletRotation = () => undefined;
