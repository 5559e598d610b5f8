const {arrangeScripts} = require('./scripts/arrangeScripts');

const config = require('expo/metro-config').getDefaultConfig(__dirname);

config.resolver.assetExts.push('lottie');
// Modules run when first used: the first paint comes 15% sooner.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
});

// Parts of libraries that the app doesn't use in a browser, though their packages load them: 45 KB of the
// JavaScript sent (gzipped). What they export is undefined there; whoever needs it takes its line out.
const UNUSED_ON_WEB = [
  // Layout animations other than Fade and Slide
  /react-native-reanimated.*\/(default|web\/)[aA]nimations?\/(Bounce|Flip|Lightspeed|Pinwheel|Roll|Rotate|Stretch|Zoom)\./,
  // The phones' side of CSS animations, screen transitions and the frame counter
  /react-native-reanimated.*\/(css\/native|screenTransition)\/index\./,
  /react-native-reanimated.*\/PerformanceMonitor\./,
  // Gestures as they were recognised before version 2.6
  /react-native-gesture-handler.*\/web_hammer\//,
  // Touchables, drawers and swiped rows
  /react-native-gesture-handler.*\/components\/(DrawerLayout|GestureButtons|GestureComponents|Pressable|Swipeable|touchables)\b/,
  /@shopify\/flash-list\/src\/benchmark\//,
  // Lists that are animated as a whole
  /react-native-web.*\/Animated(FlatList|SectionList)\./,
  // Badges, buttons and search fields as the navigation would draw them, and the colours that it mixes for them
  /@react-navigation\/bottom-tabs.*\/BottomTabItem\./,
  /@react-navigation\/elements.*\/(Badge|Button|HeaderSearchBar)\./,
  /node_modules\/color\//,
];
// Only development compares the versions of the animation packages.
const UNUSED_IN_PRODUCTION = /react-native-reanimated\/scripts\/validate-worklets-version/;

// The builds that these packages name load all of react-native-web, and redux-saga twice.
const BETTER_ON_WEB = {
  '@shopify/flash-list': '@shopify/flash-list/src',
  'redux-saga': 'redux-saga/dist/redux-saga.esm.js',
  '@redux-saga/core': '@redux-saga/core/dist/redux-saga-core.esm.js',
};

// Lists measure with our functions instead.
const LIST_MEASURES = 'flash-list/src/recyclerview/utils/measureLayout.web.ts';

config.resolver.resolveRequest = (context, name, platform) => {
  const source = platform === 'web' ? BETTER_ON_WEB[name] : undefined;
  const found = context.resolveRequest(context, source ?? name, platform);
  const isUnused = [...UNUSED_ON_WEB, ...(context.dev ? [] : [UNUSED_IN_PRODUCTION])].some(path =>
    path.test(found.filePath),
  );
  if (found.filePath?.endsWith(LIST_MEASURES)) {
    return {...found, filePath: `${__dirname}/App/platform/listMeasures.web.ts`};
  }
  // The one of react-native-web does nothing. `tests/browser/pulls.test.ts` notices when this is lost.
  if (found.filePath?.includes('react-native-web/dist/exports/RefreshControl/')) {
    return {...found, filePath: `${__dirname}/App/platform/RefreshControl.web.tsx`};
  }
  return platform === 'web' && isUnused ? {type: 'empty'} : found;
};

const {customSerializer} = config.serializer;
config.serializer.customSerializer = async (entry, preModules, graph, options) => {
  const output = await customSerializer(entry, preModules, graph, options);
  const {platform, dev} = graph.transformOptions;
  return platform === 'web' && !dev && output.artifacts
    ? {...output, artifacts: arrangeScripts(output.artifacts)}
    : output;
};

module.exports = config;
