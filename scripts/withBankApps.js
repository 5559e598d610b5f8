const {withAndroidManifest} = require('expo/config-plugins');

/**
 * Declares the URL schemes of the banks' apps. Otherwise Android doesn't say whether such an app is
 * installed. iOS needs the same schemes, so they come from its settings in `app.json`.
 */
module.exports = config =>
  withAndroidManifest(config, manifestConfig => {
    const {manifest} = manifestConfig.modResults;
    const [queries = {}, ...others] = manifest.queries ?? [];
    const schemes = config.ios.infoPlist.LSApplicationQueriesSchemes;
    const intent = schemes.map(scheme => ({
      action: [{$: {'android:name': 'android.intent.action.VIEW'}}],
      data: [{$: {'android:scheme': scheme}}],
    }));
    const otherIntents = (queries.intent ?? []).filter(
      ({data}) => !schemes.includes(data?.[0].$['android:scheme']),
    );
    manifest.queries = [{...queries, intent: [...otherIntents, ...intent]}, ...others];
    return manifestConfig;
  });
