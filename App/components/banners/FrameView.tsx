import type {BannerRecord} from 'App/api/records/banner';
import {Play} from 'App/components/icons/media';
import {Loader} from 'App/components/ui/loading/Loader';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {selectIsOffline, showOffline} from 'App/store/stuff';
import {getScreenSize} from 'App/theme/screenSize';
import {type RefObject, Suspense, useEffect, useRef, useState} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {BannerPicture} from './BannerPicture';
import {getPlayerUrl, type HostedVideo} from './videoPlayers';

const VideoPlayer = lazyComponent(async () => (await import('./VideoPlayer')).VideoPlayer);

type SetIsPlaying = (isPlaying: boolean) => void;

/** Stops the video that is playing. Undefined if none is. */
let stopCurrent: (() => void) | undefined;

/** Stops the previous video when this one starts, so that two never play at once. */
const useStopPrevious = (isPlaying: boolean, setIsPlaying: SetIsPlaying) => {
  useEffect(() => {
    if (isPlaying) {
      stopCurrent?.();
      const stop = () => setIsPlaying(false);
      stopCurrent = stop;
      return () => {
        // Another video may have started in the meantime.
        if (stopCurrent === stop) {
          stopCurrent = undefined;
        }
      };
    }
  }, [isPlaying, setIsPlaying]);
};

const useStopOffScreen = (
  frame: RefObject<View | null>,
  isPlaying: boolean,
  setIsPlaying: SetIsPlaying,
) => {
  useEffect(() => {
    if (isPlaying) {
      const {width: startWidth} = getScreenSize();
      const check = () =>
        frame.current?.measure((_x, _y, width, height, left, top) => {
          const screen = getScreenSize();
          // After a rotation, don't stop the video: it may be in full screen mode, where its
          // position on the page doesn't matter.
          if (screen.width !== startWidth) {
            return;
          }
          const isAboveOrBelow = top + height <= 0 || top >= screen.height;
          const isBeside = left + width <= 0 || left >= screen.width;
          if (isAboveOrBelow || isBeside) {
            setIsPlaying(false);
          }
        });
      const timer = setInterval(check, TimeDelay.delay1000);
      return () => clearInterval(timer);
    }
  }, [frame, isPlaying, setIsPlaying]);
};

type FrameViewProps = {
  item: BannerRecord & HostedVideo;
  number: number;
  style: StyleProp<ViewStyle>;
};

/**
 * Video from another site, with a cover. The cover returns when the user scrolls away or leaves the
 * screen.
 */
export const FrameView = ({item, number, style}: FrameViewProps) => {
  const dispatch = useAppDispatch();
  const isOffline = useAppSelector(selectIsOffline);
  const isScreenFocused = useIsScreenFocused();
  const frame = useRef<View>(null);
  const [isPlaying, setIsPlaying] = useState(false);
  if (isPlaying && !isScreenFocused) {
    setIsPlaying(false);
  }
  useStopPrevious(isPlaying, setIsPlaying);
  useStopOffScreen(frame, isPlaying, setIsPlaying);

  const uri = getPlayerUrl(item);
  const play = () => {
    if (isOffline) {
      dispatch(showOffline());
    } else {
      setIsPlaying(true);
    }
  };
  return (
    <View ref={frame} style={[styles.frame, style]} collapsable={false}>
      {isPlaying && uri ? (
        <Suspense fallback={<Loader />}>
          <VideoPlayer uri={uri} title={item.title} onFail={() => setIsPlaying(false)} />
        </Suspense>
      ) : (
        <>
          <BannerPicture banner={item} number={number} style={styles.cover} resizeMode="cover" />
          {!!uri && (
            <TouchableOpacity
              style={styles.play}
              activeOpacity={1}
              onPress={play}
              accessibilityRole="button"
              accessibilityLabel={['Смотреть видео', item.title].filter(Boolean).join(' ')}
              testID="playVideo"
            >
              <Play />
            </TouchableOpacity>
          )}
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  frame: {borderRadius: 4, overflow: 'hidden'},
  cover: {width: '100%', height: '100%'},
  play: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});
