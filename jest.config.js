module.exports = {
  testTimeout: 30000, // ignored inside projects
  projects: [
    {
      displayName: 'unit',
      preset: 'jest-expo',
      testMatch: ['<rootDir>/{App,scripts,stories}/**/*.test.{ts,tsx}'],
      resolver: 'react-native-worklets/jest/resolver.js',
      transform: {'\\.lottie$': 'jest-expo/src/preset/assetFileTransformer.js'},
      setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/jest.setup.js'],
      transformIgnorePatterns: [
        '/node_modules/(?!(\\.pnpm|react-native|@react-native|expo|@expo|@react-navigation|standard-navigation|react-redux|immer|stringify-entities|character-entities))',
        '/node_modules/react-native-reanimated/plugin/',
        '/node_modules/@react-native/babel-preset/',
      ],
    },
    {
      displayName: 'browser',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/tests/browser/**/*.test.ts'],
    },
  ],
};
