const {withAndroidManifest} = require('expo/config-plugins');

const OPTIONAL = ['camera', 'camera.autofocus', 'microphone', 'location', 'screen.portrait'];

/**
 * Marks device features as optional. Otherwise Google Play hides the app from devices without the
 * features that its permissions imply.
 */
module.exports = config =>
  withAndroidManifest(config, manifestConfig => {
    manifestConfig.modResults.manifest['uses-feature'] = OPTIONAL.map(name => ({
      $: {'android:name': `android.hardware.${name}`, 'android:required': 'false'},
    }));
    return manifestConfig;
  });
