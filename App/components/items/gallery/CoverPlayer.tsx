import {useIsForeground} from 'App/helpers/hooks/useIsForeground';
import {VideoPicture} from 'App/platform/pictures/VideoPicture';
import {useVideoPlayer} from 'App/platform/pictures/video';
import {useEventListener} from 'expo';
import {useEffect} from 'react';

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
  return <VideoPicture player={player} contentFit="contain" />;
};
