const {optimizeChunks} = require('./scripts/optimizeChunks');

const config = require('expo/metro-config').getDefaultConfig(__dirname);

config.transformer.asyncRequireModulePath = require.resolve('./scripts/importLazily');
config.resolver.assetExts.push('lottie', 'pbf', 'wasm');
// Clear the cache when a build setting changes, because settings are compiled into the code. Ignore
// EXPO_PUBLIC_USE_FIXTURES, which only selects files below, so that builds with and without the
// sample shop share the cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env).filter(
    ([name]) => name.startsWith('EXPO_PUBLIC_') && name !== 'EXPO_PUBLIC_USE_FIXTURES',
  ),
);
// Builds with the sample shop use `api.sample.ts` instead of `api.ts`.
if (process.env.EXPO_PUBLIC_USE_FIXTURES === '1') {
  config.resolver.sourceExts.unshift('sample.ts');
}
// Run modules when they are first used: the first paint comes 15% sooner.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
});

// The rest of this file depends on library internals. See docs/library-workarounds.md.

// Turn off live bindings in web builds, which saves 24 KB at startup. Other modules then keep the
// first value of an `export let`, so the linter forbids `export let`.
if (process.argv.includes('web')) {
  process.env.EXPO_UNSTABLE_LIVE_BINDINGS ??= '0';
}

// Web builds import FlashList from this file, because the package's main file includes benchmarks.
const LIST_SOURCES = '@shopify/flash-list/src/FlashList';

// Modules of packages, each with the file in `App/platform` that replaces it in web builds. These
// files explain why.
const OWN_MODULES = [
  ['flash-list/src/recyclerview/utils/measureLayout.web.ts', 'scrolling/listMeasures.web.ts'],
  ['react-native-web/dist/modules/pick/', 'pointing/pickProps.web.ts'],
];

/** Selects one of redux-saga's two module formats. Otherwise, the app would contain both. */
const withModules = context => ({
  ...context,
  unstable_conditionNames: [...context.unstable_conditionNames, 'module'],
});

config.resolver.resolveRequest = (context, name, platform) => {
  const isList = platform === 'web' && name === '@shopify/flash-list';
  const resolved = context.resolveRequest(
    name.includes('redux-saga') ? withModules(context) : context,
    isList ? LIST_SOURCES : name,
    platform,
  );
  const replacement = OWN_MODULES.find(([module]) => resolved.filePath?.includes(module))?.[1];
  return replacement
    ? {...resolved, filePath: `${__dirname}/App/platform/${replacement}`}
    : resolved;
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
