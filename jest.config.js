// Jest's workers start later and inherit this variable, so each of them loads `exitJestWorker`.
process.env.NODE_OPTIONS = `${process.env.NODE_OPTIONS ?? ''} --require ${JSON.stringify(require.resolve('./scripts/exitJestWorker'))}`;

const getTransform = platform => ({
  '\\.[jt]sx?$': ['<rootDir>/scripts/jestTransformer.js', {platform}],
  '\\.lottie$': 'jest-expo/src/preset/assetFileTransformer.js',
});

const unit = {
  displayName: 'unit',
  preset: 'jest-expo',
  // In unit tests, modals open at once. The iOS phone tests use `Modal.ios.tsx`, where modals wait
  // for each other, as iOS requires.
  moduleNameMapper: {'^App/platform/Modal$': '<rootDir>/App/platform/Modal.tsx'},
  testMatch: ['<rootDir>/{App,scripts,stories}/**/*.test.{ts,tsx}'],
  resolver: 'react-native-worklets/jest/resolver.js',
  transform: getTransform('ios'),
  setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/jest.setup.js'],
  transformIgnorePatterns: [
    '/node_modules/(?!(\\.pnpm|react-native|@react-native|expo|@expo|@react-navigation|standard-navigation|@shopify/flash-list|react-redux|immer|stringify-entities|character-entities))',
    '/node_modules/react-native-reanimated/plugin/',
    '/node_modules/@react-native/babel-preset/',
  ],
};

/** Runs the whole app on the sample shop, with the files that Android or iOS builds use. */
const forPhone = system => {
  const preset = `jest-expo/${system}`;
  const {moduleFileExtensions} = require(`${preset}/jest-preset`);
  return {
    ...unit,
    displayName: system,
    preset,
    moduleNameMapper: {},
    transform: getTransform(system),
    moduleFileExtensions: ['sample.ts', ...moduleFileExtensions],
    testMatch: ['<rootDir>/tests/phone/**/*.test.tsx'],
  };
};

module.exports = {
  testTimeout: 240000, // for busy machines; Jest ignores it inside projects
  reporters: ['default', '<rootDir>/scripts/checkTestTitles.js'],
  workerIdleMemoryLimit: '400MB', // freeing more takes too long, see scripts/exitJestWorker.js
  projects: [
    unit,
    forPhone('ios'),
    forPhone('android'),
    {
      displayName: 'browser',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/tests/browser/**/*.test.ts'],
    },
  ],
};
