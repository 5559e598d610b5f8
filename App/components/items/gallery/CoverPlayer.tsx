import {useIsForeground} from 'App/helpers/hooks/useIsForeground';
import {VideoPicture} from 'App/platform/pictures/VideoPicture';
import {useVideoPlayer} from 'App/platform/pictures/video';
import {useEventListener} from 'expo';
import {useEffect} from 'react';

type CoverPlayerProps = {uri: string; onEnd: () => void};

/**
 * Muted video that plays once. Ends at once if it can't be played. Import it lazily: it pulls in
 * the video player.
 */
export const CoverPlayer = ({uri, onEnd}: CoverPlayerProps) => {
  const isForeground = useIsForeground();
  const player = useVideoPlayer(uri, created => {
    created.muted = true;
    created.audioMixingMode = 'mixWithOthers';
    created.keepScreenOnWhilePlaying = false;
  });
  useEventListener(player, 'playToEnd', onEnd);
  useEventListener(player, 'statusChange', ({status}) => status === 'error' && onEnd());
  // Android and iOS pause the video when the user leaves the app, so continue when they return.
  useEffect(() => {
    if (isForeground) {
      player.play();
    }
  }, [player, isForeground]);
  return <VideoPicture player={player} contentFit="contain" />;
};
