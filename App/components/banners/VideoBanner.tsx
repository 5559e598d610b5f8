import {useAppSelector} from 'App/helpers/hooks/store';
import {connectionTypeSelector} from 'App/store/stuff';
import {type ComponentType, lazy, Suspense, useEffect, useState} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {BannerPicture, type BannerPictureProps} from './BannerPicture';
import type {BannerVideoProps} from './BannerVideo';
import {getBannerVideo} from './bannerFields';

type VideoBannerProps = BannerPictureProps & {
  /** Plays the video from the beginning whenever this becomes true. */
  isPlaying?: boolean;
  canLoadVideo?: boolean;
  videoStyle?: StyleProp<ViewStyle>;
  /** Called with the duration in milliseconds when the video can be played. */
  onReady?: (uri: string, duration: number) => void;
  /** Called if the video can't be played or is too large. The image stays instead. */
  onFail?: (uri: string) => void;
};

/** Fallback if the video player fails to load. */
const NoPlayer = ({onFail}: BannerVideoProps) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: report the failure only once
  useEffect(() => onFail(), []);
  return null;
};

const BannerVideo = lazy<ComponentType<BannerVideoProps>>(() =>
  import('./BannerVideo').then(
    ({BannerVideo: Player}) => ({default: Player}),
    () => ({default: NoPlayer}),
  ),
);

/** Banner with a video over its image. The image stays if the video isn't available. */
export const VideoBanner = (props: VideoBannerProps) => {
  const {isPlaying = false, canLoadVideo = true, videoStyle, onReady, onFail, ...picture} = props;
  const isSlow = useAppSelector(connectionTypeSelector) === '2g';
  const [failedUri, setFailedUri] = useState<string>();
  const uri = getBannerVideo(picture.banner);
  return (
    <BannerPicture {...picture}>
      {!!uri && uri !== failedUri && canLoadVideo && !isSlow && (
        <Suspense>
          <BannerVideo
            key={uri}
            uri={uri}
            isPlaying={isPlaying}
            onReady={duration => onReady?.(uri, duration)}
            onFail={() => {
              setFailedUri(uri);
              onFail?.(uri);
            }}
            style={videoStyle}
          />
        </Suspense>
      )}
    </BannerPicture>
  );
};
