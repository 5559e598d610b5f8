import {TimeDelay} from 'App/config/TimeDelay';
import {VideoPicture} from 'App/platform/pictures/VideoPicture';
import {useVideoPlayer} from 'App/platform/pictures/video';
import {useEventListener} from 'expo';
import {useEffect, useEffectEvent} from 'react';

export type VideoStoryProps = {
  uri: string;
  /** Whether the page is visible. If not, the video goes back to the beginning. */
  isOpen: boolean;
  isPlaying: boolean;
  isMuted: boolean;
  resizeMode: 'contain' | 'cover';
  /** Called with the length in ms, or without an argument while the video loads. */
  onLoad: (duration?: number) => void;
  onFail: () => void;
};

/**
 * Converts a length to ms. If the file doesn't contain the length of the video, the page lasts 5
 * seconds.
 */
const getLength = (seconds: number) =>
  seconds > 0 && Number.isFinite(seconds) ? seconds * 1000 : TimeDelay.delay5000;

export const VideoStory = (props: VideoStoryProps) => {
  const {uri, isOpen, isPlaying, isMuted, onLoad, onFail} = props;
  const player = useVideoPlayer(uri, created => {
    created.muted = true;
    // Lets the user's music play on while the video is muted. iOS would stop the music otherwise.
    created.audioMixingMode = 'auto';
    created.keepScreenOnWhilePlaying = false;
  });

  const report = useEffectEvent((status: string) => {
    // Ignore "idle", because Android reports this status after the video has played.
    if (status === 'error') {
      onFail();
    } else if (status !== 'idle') {
      // Pass no length while the video loads, so that the page waits for the video.
      onLoad(status === 'readyToPlay' ? getLength(player.duration) : undefined);
    }
  });
  useEventListener(player, 'statusChange', ({status}) => report(status));
  // Report the current status too, because a cached video may be ready before the listener is
  // added.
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
