import {TimeDelay} from 'App/config/TimeDelay';
import {VideoPicture} from 'App/platform/pictures/VideoPicture';
import {useVideoPlayer} from 'App/platform/pictures/video';
import {useEventListener} from 'expo';
import {useEffect, useEffectEvent} from 'react';

export type VideoStoryProps = {
  uri: string;
  /** The page is open; another one's video stands at its beginning. */
  isOpen: boolean;
  isPlaying: boolean;
  isMuted: boolean;
  resizeMode: 'contain' | 'cover';
  /** Its length in ms once it can play, and nothing while it loads again. */
  onLoad: (duration?: number) => void;
  onFail: () => void;
};

/** In ms. Some files don't tell theirs. */
const getLength = (seconds: number) =>
  seconds > 0 && Number.isFinite(seconds) ? seconds * 1000 : TimeDelay.delay5000;

/** The video of a story's page. */
export const VideoStory = (props: VideoStoryProps) => {
  const {uri, isOpen, isPlaying, isMuted, onLoad, onFail} = props;
  const player = useVideoPlayer(uri, created => {
    created.muted = true;
    // Without sound it leaves the buyer's music on, which iPhones would stop.
    created.audioMixingMode = 'auto';
    created.keepScreenOnWhilePlaying = false;
  });

  const report = useEffectEvent((status: string) => {
    if (status === 'error') {
      onFail();
      // On Android it is idle once it has played.
    } else if (status !== 'idle') {
      onLoad(status === 'readyToPlay' ? getLength(player.duration) : undefined);
    }
  });
  useEventListener(player, 'statusChange', ({status}) => report(status));
  // A video out of the cache may be there before anybody listens.
  useEffect(() => report(player.status), [player]);

  useEffect(() => {
    player.muted = isMuted;
  }, [player, isMuted]);
  useEffect(() => {
    if (isPlaying) {
      player.play();
    } else {
      player.pause();
    }
  }, [player, isPlaying]);
  useEffect(() => {
    if (!isOpen) {
      player.currentTime = 0;
    }
  }, [player, isOpen]);

  return <VideoPicture player={player} contentFit={props.resizeMode} />;
};
