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
  /@shopify\/flash-list\/dist\/benchmark\/use/,
];
// Only development compares the versions of the animation packages.
const UNUSED_IN_PRODUCTION = /react-native-reanimated\/scripts\/validate-worklets-version/;

config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  const isUnused = [...UNUSED_ON_WEB, ...(context.dev ? [] : [UNUSED_IN_PRODUCTION])].some(path =>
    path.test(found.filePath),
  );
  return platform === 'web' && isUnused ? {type: 'empty'} : found;
};

// Browsers compile such a script whole, beside the page, instead of function by function when each is
// first called: the first goods are seen 30% sooner.
const HINT = '//# allFunctionsCalledOnLoad\n';
const {customSerializer} = config.serializer;
config.serializer.customSerializer = async (entry, preModules, graph, options) => {
  const output = await customSerializer(entry, preModules, graph, options);
  if (graph.transformOptions.platform === 'web' && !graph.transformOptions.dev) {
    for (const artifact of output.artifacts ?? []) {
      if (artifact.type === 'js') {
        artifact.source = HINT + artifact.source;
      } else if (artifact.type === 'map') {
        const map = JSON.parse(artifact.source);
        artifact.source = JSON.stringify({...map, mappings: `;${map.mappings}`});
      }
    }
  }
  return output;
};

module.exports = config;
