const {optimizeChunks} = require('./scripts/optimizeChunks');

const config = require('expo/metro-config').getDefaultConfig(__dirname);

config.transformer.asyncRequireModulePath = require.resolve('./scripts/importLazily');
config.resolver.assetExts.push('lottie', 'pbf', 'wasm');
// The build's settings are a part of what is built: others need other files. Whether there is a sample shop only
// decides below which files are taken: no code reads it, and both kinds of builds share what is translated.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env).filter(
    ([name]) => name.startsWith('EXPO_PUBLIC_') && name !== 'EXPO_PUBLIC_USE_FIXTURES',
  ),
);
// Builds with the sample shop take `api.sample.ts` where others take `api.ts`.
if (process.env.EXPO_PUBLIC_USE_FIXTURES === '1') {
  config.resolver.sourceExts.unshift('sample.ts');
}
// Modules run when first used: the first paint comes 15% sooner.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
});

// The rest of this file depends on library internals. See docs/library-workarounds.md.

// Imports keep the first value of an `export let`, which the linter refuses: 24 KB less at browsers' start.
if (process.argv.includes('web')) {
  process.env.EXPO_UNSTABLE_LIVE_BINDINGS ??= '0';
}

// The list library's entry brings its benchmarks along.
const LIST_SOURCES = '@shopify/flash-list/src/FlashList';

// Modules of packages that browsers get from `App/platform` instead: how lists measure, and what does nothing in
// react-native-web, the room around small buttons and the Tab key in lists.
const OWN_MODULES = [
  ['flash-list/src/recyclerview/utils/measureLayout.web.ts', 'scrolling/listMeasures.web.ts'],
  ['react-native-web/dist/modules/pick/', 'pointing/pickProps.web.ts'],
];

/** The sagas' package comes in two forms, and its parts would ask for both. */
const withModules = context => ({
  ...context,
  unstable_conditionNames: [...context.unstable_conditionNames, 'module'],
});

config.resolver.resolveRequest = (context, name, platform) => {
  const isList = platform === 'web' && name === '@shopify/flash-list';
  const found = context.resolveRequest(
    name.includes('redux-saga') ? withModules(context) : context,
    isList ? LIST_SOURCES : name,
    platform,
  );
  const ours = OWN_MODULES.find(([module]) => found.filePath?.includes(module))?.[1];
  return ours ? {...found, filePath: `${__dirname}/App/platform/${ours}`} : found;
};

const {customSerializer} = config.serializer;
config.serializer.customSerializer = async (entry, preModules, graph, options) => {
  const output = await customSerializer(entry, preModules, graph, options);
  const {platform, dev} = graph.transformOptions;
  return platform === 'web' && !dev && output.artifacts
    ? {
        ...output,
        artifacts: optimizeChunks(output.artifacts, {
          modules: graph.dependencies,
          getId: options.createModuleId,
        }),
      }
    : output;
};

module.exports = config;
