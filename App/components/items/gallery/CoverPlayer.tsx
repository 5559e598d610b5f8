import {useIsForeground} from 'App/helpers/hooks/useIsForeground';
import {useVideoPlayer, VideoView} from 'App/platform/pictures/video';
import {useEventListener} from 'expo';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

type CoverPlayerProps = {uri: string; onEnd: () => void};

/** A silent video that plays once, and ends at once when it can't be played. Brings the player along. */
export const CoverPlayer = ({uri, onEnd}: CoverPlayerProps) => {
  const isForeground = useIsForeground();
  const player = useVideoPlayer(uri, created => {
    created.muted = true;
    created.audioMixingMode = 'mixWithOthers';
    created.keepScreenOnWhilePlaying = false;
  });
  useEventListener(player, 'playToEnd', onEnd);
  useEventListener(player, 'statusChange', ({status}) => status === 'error' && onEnd());
  // Phones pause it when the app is left.
  useEffect(() => {
    if (isForeground) {
      player.play();
    }
  }, [player, isForeground]);
  return (
    // Android's player takes presses whatever its own style says.
    <View style={styles.box}>
      <VideoView
        player={player}
        nativeControls={false}
        contentFit="contain"
        // Other surfaces of Android can't be clipped to round corners.
        surfaceType="textureView"
        playsInline
        style={styles.video}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  box: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  video: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
});
