import {useVideoPlayer, VideoView} from 'App/platform/pictures/video';
import {useEventListener} from 'expo';
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';

type CoverPlayerProps = {uri: string; onEnd: () => void};

/** A silent video that plays once, and ends at once when it can't be played. Brings the player along. */
export const CoverPlayer = ({uri, onEnd}: CoverPlayerProps) => {
  const player = useVideoPlayer(uri, created => {
    created.muted = true;
    created.audioMixingMode = 'mixWithOthers';
    created.keepScreenOnWhilePlaying = false;
  });
  useEventListener(player, 'playToEnd', onEnd);
  useEventListener(player, 'statusChange', ({status}) => status === 'error' && onEnd());
  useEffect(() => player.play(), [player]);
  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit="contain"
      // Other surfaces of Android can't be clipped to round corners.
      surfaceType="textureView"
      playsInline
      style={styles.video}
    />
  );
};

const styles = StyleSheet.create({
  video: {...StyleSheet.absoluteFill, width: '100%', height: '100%', pointerEvents: 'none'},
});
