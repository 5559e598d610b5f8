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
 * Fixes links and shortcuts on Android:
 * - Android hands over a new link before the app listens.
 * - If it has ended the app in the background, it opens the old link or shortcut again.
 * - If the font size changes, it restarts the activity. The old screens must unmount first, or they
 *   take the new ones' navigation with them.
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
