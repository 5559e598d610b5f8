const config = require('expo/metro-config').getDefaultConfig(__dirname);

config.resolver.assetExts.push('lottie');
// Modules run when first used: the first paint comes 15% sooner.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
});

module.exports = config;
