const {withMainActivity} = require('expo/config-plugins');
const addBelow = require('./addBelow');

const TAKE_LINK = `
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;
const END_FIRST = `
  override fun onDestroy() {
    reactDelegate?.onHostDestroy()
    super.onDestroy()
  }
`;
const FORGET_FIRST = `
    if (savedInstanceState != null) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }`;

/**
 * Once Android has ended the app in the background, it starts it again with the link or the shortcut that had opened it
 * first, and hands over a new link before anybody listens. After a change of the letters' size it draws the app anew: the
 * old pages have to be gone before, or they take the new ones' navigation along.
 */
module.exports = config =>
  withMainActivity(config, activityConfig => {
    const {modResults} = activityConfig;
    if (!modResults.contents.includes('onNewIntent')) {
      const withEvents = addBelow(
        modResults.contents,
        'class MainActivity : ReactActivity() {',
        `${TAKE_LINK}${END_FIRST}`,
      );
      modResults.contents = addBelow(
        withEvents,
        'override fun onCreate(savedInstanceState: Bundle?) {',
        FORGET_FIRST,
      );
    }
    return activityConfig;
  });
