// In a browser the player builds on what this installs. Phones have it from the start.
import 'expo-modules-core';

export {useVideoPlayer, VideoView} from 'expo-video';
