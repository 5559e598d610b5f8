/** Builds with the sample shop use `DebugConfig.sample.ts` instead. */
export const DebugConfig = {
  /** Whether the built-in sample shop answers the app's requests. */
  useFixtures: false as boolean,
};
