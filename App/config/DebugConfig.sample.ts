export const DebugConfig = {useFixtures: true};
