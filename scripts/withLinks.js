const {withMainActivity} = require('expo/config-plugins');

const TAKE_LINK = `
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;
const FORGET_FIRST = `
    if (savedInstanceState != null) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }`;

/**
 * Once Android has ended the app in the background, it starts it again with the link or the shortcut that had opened it
 * first, and hands over a new link before anybody listens.
 */
module.exports = config =>
  withMainActivity(config, activityConfig => {
    const {modResults} = activityConfig;
    if (!modResults.contents.includes('onNewIntent')) {
      modResults.contents = modResults.contents
        .replace(/class MainActivity : ReactActivity\(\) \{/, `$&${TAKE_LINK}`)
        .replace(/override fun onCreate\(savedInstanceState: Bundle\?\) \{/, `$&${FORGET_FIRST}`);
    }
    return activityConfig;
  });
