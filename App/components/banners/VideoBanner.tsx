import {useAppSelector} from 'App/helpers/hooks/store';
import {connectionTypeSelector} from 'App/store/stuff';
import {type ComponentType, lazy, Suspense, useEffect, useState} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {BannerPicture, type BannerPictureProps} from './BannerPicture';
import type {BannerVideoProps} from './BannerVideo';
import {getBannerVideo} from './bannerFields';

type VideoBannerProps = BannerPictureProps & {
  /** Plays from the beginning as long as it is set. */
  isPlaying?: boolean;
  /** Off: there is no need to load the video yet. */
  isNear?: boolean;
  videoStyle?: StyleProp<ViewStyle>;
  /** The video can be played; tells its length in milliseconds. */
  onReady?: (uri: string, duration: number) => void;
  /** There will be no video: it is broken or too large. */
  onFail?: (uri: string) => void;
};

/** Stands in for a player that could not be loaded. */
const NoPlayer = ({onFail}: BannerVideoProps) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once
  useEffect(() => onFail(), []);
  return null;
};

const BannerVideo = lazy<ComponentType<BannerVideoProps>>(() =>
  import('./BannerVideo').then(
    ({BannerVideo: Player}) => ({default: Player}),
    () => ({default: NoPlayer}),
  ),
);

/** A banner with its video over its picture. The picture stays where the video can't be had. */
export const VideoBanner = (props: VideoBannerProps) => {
  const {isPlaying = false, isNear = true, videoStyle, onReady, onFail, ...picture} = props;
  const isSlow = useAppSelector(connectionTypeSelector) === '2g';
  const [failed, setFailed] = useState<string>();
  const uri = getBannerVideo(picture.banner);
  return (
    <BannerPicture {...picture}>
      {!!uri && uri !== failed && isNear && !isSlow && (
        <Suspense>
          <BannerVideo
            key={uri}
            uri={uri}
            isPlaying={isPlaying}
            onReady={duration => onReady?.(uri, duration)}
            onFail={() => {
              setFailed(uri);
              onFail?.(uri);
            }}
            style={videoStyle}
          />
        </Suspense>
      )}
    </BannerPicture>
  );
};
