import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsForeground} from 'App/helpers/hooks/useIsForeground';
import {VideoPicture} from 'App/platform/pictures/VideoPicture';
import {useVideoPlayer} from 'App/platform/pictures/video';
import {appManifestSelector} from 'App/store/stuff';
import {useEventListener} from 'expo';
import {useEffect, useEffectEvent, useState} from 'react';
import {Platform, type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

export type BannerVideoProps = {
  uri: string;
  /** The video starts from the beginning whenever this becomes true. */
  isPlaying: boolean;
  /** Called with the duration in milliseconds when the video can be played. */
  onReady: (duration: number) => void;
  onFail: () => void;
  style?: StyleProp<ViewStyle>;
};

const MAX_BYTES = 1_000_000;

const NOT_FOUND = 404;

/**
 * Calls `onUnfit` if the file is missing or too large for a banner. If the server doesn't report
 * the size, the video is accepted.
 */
const useFileCheck = (uri: string, onUnfit: () => void) => {
  const {maxVideoSize = MAX_BYTES} = useAppSelector(appManifestSelector) ?? {};
  const check = useEffectEvent(({status, headers}: Response) => {
    if (status === NOT_FOUND || Number(headers.get('content-length')) > maxVideoSize) {
      onUnfit();
    }
  });
  useEffect(() => {
    const request = new AbortController();
    fetch(uri, {method: 'HEAD', signal: request.signal}).then(check, () => undefined);
    return () => request.abort();
  }, [uri]);
};

/**
 * Creates a muted, looping player. Calls `onReady` when the video can be played, and `onFail` if it
 * is broken, missing or too large.
 */
const useBannerPlayer = ({uri, onReady, onFail}: BannerVideoProps) => {
  const [isReady, setIsReady] = useState(false);
  const player = useVideoPlayer(uri, created => {
    created.loop = true;
    created.muted = true;
    created.audioMixingMode = 'mixWithOthers';
    created.keepScreenOnWhilePlaying = false;
  });
  useFileCheck(uri, onFail);
  useEventListener(player, 'statusChange', ({status}) => {
    if (status === 'error') {
      onFail();
    } else if (status === 'readyToPlay' && !isReady) {
      setIsReady(true);
      onReady(player.duration * 1000);
    }
  });
  return {player, isReady};
};

/** Muted, looping video. Import it lazily: it pulls in the video player. */
export const BannerVideo = (props: BannerVideoProps) => {
  const isForeground = useIsForeground();
  const {player, isReady} = useBannerPlayer(props);
  const [hasFirstFrame, setHasFirstFrame] = useState(false);

  // Don't wait for the first frame in browsers. The video may load before the library listens, and
  // `onFirstFrameRender` is then never called.
  const isShown = hasFirstFrame || (isReady && Platform.OS === 'web');
  const isRunning = isReady && props.isPlaying && isForeground;
  useEffect(() => {
    if (isRunning) {
      player.play();
    } else {
      player.pause();
      player.currentTime = 0;
    }
  }, [player, isRunning]);

  return (
    <VideoPicture
      player={player}
      contentFit="cover"
      onFirstFrameRender={() => setHasFirstFrame(true)}
      style={[!isShown && styles.hidden, props.style]}
    />
  );
};

const styles = StyleSheet.create({
  hidden: {opacity: 0},
});
