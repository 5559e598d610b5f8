const {withMainActivity} = require('expo/config-plugins');
const insertAfter = require('./insertAfter');

const ON_NEW_INTENT = `
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;
const ON_DESTROY = `
  override fun onDestroy() {
    reactDelegate?.onHostDestroy()
    super.onDestroy()
  }
`;
const ON_CREATE = `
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
      const withEvents = insertAfter(
        modResults.contents,
        'class MainActivity : ReactActivity() {',
        `${ON_NEW_INTENT}${ON_DESTROY}`,
      );
      modResults.contents = insertAfter(
        withEvents,
        'override fun onCreate(savedInstanceState: Bundle?) {',
        ON_CREATE,
      );
    }
    return activityConfig;
  });
