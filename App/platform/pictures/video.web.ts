// The player needs the global `expo`. Install it here if `expoGlobal.web.ts` hasn't done so.
import 'expo-modules-core';

export {useVideoPlayer, VideoView} from 'expo-video';

/**
 * `play()` rejects with an AbortError if the video is removed while it starts, for example because
 * the user scrolls on. This isn't an error. It rejects with a NotSupportedError if the video can't
 * load, which the player's state reports anyway. The player catches neither, so the browser would
 * report both as errors of the app.
 */
const HARMLESS_ERRORS = ['AbortError', 'NotSupportedError'];

window.addEventListener('unhandledrejection', event => {
  if (HARMLESS_ERRORS.includes(event.reason?.name)) {
    event.preventDefault();
  }
});
