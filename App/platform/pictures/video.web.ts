// The player needs the global `expo`, which this installs.
import 'expo-modules-core';

export {useVideoPlayer, VideoView} from 'expo-video';

/**
 * `play()` is rejected with an AbortError when the video leaves the page while it is starting, because a list was
 * scrolled on or a page was left: no error. With a NotSupportedError the video can't load, and the player's state tells
 * of that. Yet the player catches neither, and the browser would report both as errors of the app.
 */
const KNOWN = ['AbortError', 'NotSupportedError'];

window.addEventListener('unhandledrejection', event => {
  if (KNOWN.includes(event.reason?.name)) {
    event.preventDefault();
  }
});
