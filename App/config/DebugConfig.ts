/** Switches for developers, fixed when the app is built. */
export const DebugConfig = {
  /**
   * The app answers its requests from the built-in sample shop. Whoever loads the sample data repeats
   * this comparison literally around the import, so that a build without it leaves the data out.
   */
  useFixtures: process.env.EXPO_PUBLIC_USE_FIXTURES === '1',
} as const;
