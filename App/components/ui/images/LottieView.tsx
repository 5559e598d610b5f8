import {deviceConfig} from 'App/config/deviceConfig';
import {LottiePlayer, type LottiePlayerProps} from 'App/platform/pictures/LottiePlayer';
import {useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

type Source = LottiePlayerProps['source'];
type LottieViewProps = Omit<LottiePlayerProps, 'source' | 'ref'> & {
  source: Source;
  /** `source` is the URL of an animation in JSON format. */
  isUri?: boolean;
  setRef?: LottiePlayerProps['ref'];
};

/** Downloads an animation. Returns undefined while it is loading or if the download has failed. */
const useDownloaded = (address: string | undefined) => {
  const [downloaded, setDownloaded] = useState<{address: string; animation: Source}>();
  useEffect(() => {
    if (!address || deviceConfig.isDetox) {
      return;
    }
    const request = new AbortController();
    fetch(address, {signal: request.signal})
      .then(response => response.json())
      .then(animation => setDownloaded({address, animation}))
      .catch(() => undefined);
    return () => request.abort();
  }, [address]);
  return downloaded?.address === address ? downloaded?.animation : undefined;
};

/**
 * Plays a Lottie animation. Renders nothing in automated runs of the app, so that tests don't wait
 * for it.
 */
export const LottieView = ({source, isUri, setRef, style, ...player}: LottieViewProps) => {
  const downloaded = useDownloaded(isUri ? String(source) : undefined);
  const animation = isUri ? downloaded : source;
  return animation && !deviceConfig.isDetox ? (
    <LottiePlayer {...player} ref={setRef} source={animation} style={[styles.full, style]} />
  ) : null;
};

const styles = StyleSheet.create({full: {width: '100%', height: '100%'}});
