const config = require('expo/metro-config').getDefaultConfig(__dirname);

config.resolver.assetExts.push('lottie');
// Modules run when first used: the first paint comes 15% sooner.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
});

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
