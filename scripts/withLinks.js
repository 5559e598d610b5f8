const {withMainActivity} = require('expo/config-plugins');
const insertAfter = require('./insertAfter');

/**
 * A new link may arrive before the app listens. Store it in the activity's intent, where the app
 * finds it later.
 */
const ON_NEW_INTENT = `
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;
/**
 * If the font size changes, Android restarts the activity. Unmount the old screens first.
 * Otherwise, they would remove the navigation handle of the new screens.
 */
const ON_DESTROY = `
  override fun onDestroy() {
    reactDelegate?.onHostDestroy()
    super.onDestroy()
  }
`;
/**
 * If Android has ended the app in the background, it restarts the app with the old link or
 * shortcut. Clear that.
 */
const ON_CREATE = `
    if (savedInstanceState != null) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }`;

/** Adds the fixes above to the Android activity, so that links and shortcuts work. */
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
