module.exports = api => {
  const isWeb = api.caller(caller => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', {worklets: false}]],
    // Worklets contain code that only native builds use. The web build is 13% smaller without it.
    plugins: [['react-native-worklets/plugin', {omitNativeOnlyData: isWeb}]],
    env: {test: {plugins: ['@babel/plugin-transform-dynamic-import']}},
  };
};
