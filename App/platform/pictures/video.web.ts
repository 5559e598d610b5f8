// The player builds on what this installs.
import 'expo-modules-core';

export {useVideoPlayer, VideoView} from 'expo-video';

// Nobody misses a film that has gone while it was starting: a list that was scrolled on, a page that was left. The
// player lets the browser report it as an error of the app.
window.addEventListener('unhandledrejection', event => {
  if (event.reason?.name === 'AbortError') {
    event.preventDefault();
  }
});
