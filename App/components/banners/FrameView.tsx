import type {BannerRecord} from 'App/api/records/banner';
import {Play} from 'App/components/icons/media';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {lazyPart} from 'App/helpers/lazyPart';
import {isOfflineSelector, tellOffline} from 'App/store/stuff';
import {Suspense, useEffect, useState} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {BannerPicture} from './BannerPicture';
import {getPlayerAddress, type HostedVideo} from './videoPlayers';

const VideoPlayer = lazyPart(async () => (await import('./VideoPlayer')).VideoPlayer);

/** Ends the video that plays: two at once would talk over each other. */
let endCurrent: (() => void) | undefined;

type FrameViewProps = {
  item: BannerRecord & HostedVideo;
  number: number;
  isInSight: boolean;
  style: StyleProp<ViewStyle>;
};

/** A video of another site under its cover, which comes back when the buyer goes on. */
export const FrameView = ({item, number, isInSight, style}: FrameViewProps) => {
  const dispatch = useAppDispatch();
  const isOffline = useAppSelector(isOfflineSelector);
  const isWatched = useIsScreenInSight() && isInSight;
  const [isPlaying, setIsPlaying] = useState(false);
  if (isPlaying && !isWatched) {
    setIsPlaying(false);
  }
  useEffect(() => {
    if (isPlaying) {
      const end = () => setIsPlaying(false);
      endCurrent?.();
      endCurrent = end;
      return () => {
        endCurrent = endCurrent === end ? undefined : endCurrent;
      };
    }
  }, [isPlaying]);

  const uri = getPlayerAddress(item);
  const play = () => {
    if (isOffline) {
      dispatch(tellOffline());
    } else {
      setIsPlaying(true);
    }
  };
  return (
    <View style={[styles.frame, style]}>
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
