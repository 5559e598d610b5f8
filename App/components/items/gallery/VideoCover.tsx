import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getStretchedStyle} from 'App/helpers/item/items';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {type Ref, Suspense, useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

const CoverPlayer = lazyComponent(async () => (await import('./CoverPlayer')).CoverPlayer);

/**
 * Called when a cover video ends or the user swipes away from it. `isMissing`: the item has no
 * cover video. Returns a function that plays the next video in the list.
 */
export type CoverEnd = (isMissing?: boolean) => () => void;

export type VideoCoverHandle = {
  playVideo: (onEnd?: CoverEnd) => void;
  /** Pass `true` if the list itself stops the video. The list is then not notified. */
  stopVideo: (isByList?: boolean) => void;
  pauseVideo: (isPaused: boolean) => void;
};

type VideoCoverProps = {
  ref?: Ref<VideoCoverHandle>;
  videoCoverUrl: string;
  /** Picture that is shown while the video doesn't play. */
  poster?: string;
  onStop?: () => void;
  onPress?: () => void;
  isStretched?: boolean;
  isRounded?: boolean;
};

/**
 * Lets the list play and stop the video through `ref`. `onStop` is also called when the video ends.
 */
const useVideoControls = (ref: Ref<VideoCoverHandle> | undefined, onStop?: () => void) => {
  const [isPlaying, setIsPlaying] = useState(false);
  /**
   * Same as `isPlaying`, but updated before the next render, because the list may stop a video
   * right after starting it.
   */
  const hasStarted = useRef(false);
  const end = useRef<CoverEnd>(undefined);

  const setPlaying = (value: boolean) => {
    hasStarted.current = value;
    setIsPlaying(value);
  };
  const stopVideo = (isByList?: boolean) => {
    if (!hasStarted.current) {
      return;
    }
    const onEnd = end.current;
    end.current = undefined;
    setPlaying(false);
    onStop?.();
    if (!isByList) {
      // The video has ended, or the user has swiped away from it. Let the list play the next one.
      const playNextVideo = onEnd?.();
      playNextVideo?.();
    }
  };
  useImperativeHandle(ref, () => ({
    playVideo: onEnd => {
      if (!hasStarted.current) {
        end.current = onEnd ?? end.current;
        setPlaying(true);
      }
    },
    stopVideo,
    pauseVideo: isPaused => setPlaying(!isPaused),
  }));
  return {isPlaying, stopVideo};
};

/** Short video of an item in a list. Plays before the first photo. */
export const VideoCover = ({ref, ...props}: VideoCoverProps) => {
  const isDarkMode = useIsDarkMode();
  const {isPlaying, stopVideo} = useVideoControls(ref, props.onStop);
  return (
    <ImageWithErrorHandler
      source={{uri: props.poster}}
      style={[styles.poster, props.isStretched && getStretchedStyle(isDarkMode)]}
      isRounded={props.isRounded}
      onPress={props.onPress}
      accessibilityLabel="Видео товара"
    >
      {isPlaying && (
        <Suspense>
          <CoverPlayer uri={props.videoCoverUrl} onEnd={() => stopVideo()} />
        </Suspense>
      )}
    </ImageWithErrorHandler>
  );
};

const styles = StyleSheet.create({poster: {width: '100%', aspectRatio: 1}});
