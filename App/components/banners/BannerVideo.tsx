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
  /** Each time it starts from the beginning. */
  isPlaying: boolean;
  /** Can be shown; tells its length in milliseconds. */
  onReady: (duration: number) => void;
  onFail: () => void;
  style?: StyleProp<ViewStyle>;
};

const MAX_BYTES = 1_000_000;

const NOT_FOUND = 404;

/** Gives up a file that isn't there or is larger than a banner may be. A server that won't tell is trusted. */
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

/** A silent video that repeats. Loaded only when there is one to show: it brings the player along. */
export const BannerVideo = ({uri, isPlaying, onReady, onFail, style}: BannerVideoProps) => {
  const isForeground = useIsForeground();
  const [isReady, setIsReady] = useState(false);
  const [hasPicture, setHasPicture] = useState(false);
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

  // A browser has loaded its first frame before anybody listens for it.
  const isShown = hasPicture || (isReady && Platform.OS === 'web');
  const isRunning = isReady && isPlaying && isForeground;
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
      onFirstFrameRender={() => setHasPicture(true)}
      style={[!isShown && styles.hidden, style]}
    />
  );
};

const styles = StyleSheet.create({
  hidden: {opacity: 0},
});
