const {withAndroidManifest} = require('expo/config-plugins');

const OPTIONAL = ['camera', 'camera.autofocus', 'microphone', 'location', 'screen.portrait'];

/** Google Play hides an app from devices without what its permissions are for, unless it says that it does without. */
module.exports = config =>
  withAndroidManifest(config, manifestConfig => {
    manifestConfig.modResults.manifest['uses-feature'] = OPTIONAL.map(name => ({
      $: {'android:name': `android.hardware.${name}`, 'android:required': 'false'},
    }));
    return manifestConfig;
  });
