// The player builds on what this installs.
import 'expo-modules-core';

export {useVideoPlayer, VideoView} from 'expo-video';

/**
 * A film that has gone while it was starting, by a list that was scrolled on or a page that was left, nobody misses.
 * Of one that can't load the player's state tells. Yet the player lets the browser report both as errors of the app.
 */
const KNOWN = ['AbortError', 'NotSupportedError'];

window.addEventListener('unhandledrejection', event => {
  if (KNOWN.includes(event.reason?.name)) {
    event.preventDefault();
  }
});
