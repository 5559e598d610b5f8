/** Development switches, fixed at build time. */
export const DebugConfig = {
  /** Whether the built-in sample shop answers the app's requests. */
  useFixtures: false as boolean,
};
