/** Switches for developers, fixed when the app is built. */
export const DebugConfig = {
  /** The app answers its requests from the built-in sample shop. */
  useFixtures: false as boolean,
};
