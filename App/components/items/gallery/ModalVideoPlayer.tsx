import {Errors} from 'App/analytics/FirebaseCrashlytics';
import {recordError} from 'App/analytics/logEvent';
import {CloseIcon} from 'App/components/icons';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Modal} from 'App/platform/Modal';
import {useVideoPlayer, VideoView} from 'App/platform/pictures/video';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {useEventListener} from 'expo';
import {useEffect, useLayoutEffect, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

type VideoProps = {uri: string; onFail: () => void};

const Video = ({uri, onFail}: VideoProps) => {
  const player = useVideoPlayer(uri);
  useEventListener(player, 'statusChange', ({error}) => {
    if (error) {
      recordError(
        Errors.videoErrorCode.code,
        `Video error occurred. Error - Src: ${uri} ${JSON.stringify(error)}`,
      );
      onFail();
    }
  });
  useEffect(() => player.play(), [player]);
  return <VideoView player={player} contentFit="contain" style={styles.video} />;
};

type ModalVideoPlayerProps = {videoUri: string; onClose: () => void};

export const ModalVideoPlayer = ({videoUri, onClose}: ModalVideoPlayerProps) => {
  const {top, bottom} = useSafeAreaInsets();
  const [videoState, setVideoState] = useState<'pending' | 'open' | 'failed'>('pending');
  // Render the video only after the modal. Browsers start to load a video when it renders, so the
  // video could otherwise fail before the error listener is attached.
  useLayoutEffect(() => setVideoState('open'), []);
  return (
    <Modal
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
      accessibilityLabel="Видео"
    >
      <View style={[styles.screen, {paddingTop: top + 52, paddingBottom: Math.max(bottom, 16)}]}>
        {videoState === 'open' && <Video uri={videoUri} onFail={() => setVideoState('failed')} />}
        {videoState === 'failed' && (
          <RetryButton onPress={() => setVideoState('open')} isDarkMode isOnlyStub />
        )}
        <TouchableOpacity
          style={[styles.close, {top: top + 16}]}
          hitSlop={Metrics.hitSlopSize}
          onPress={onClose}
          accessibilityRole="button"
          accessibilityLabel="Закрыть"
          testID="closeVideoViewButton"
        >
          <CloseIcon size={20} color={Colors.darkSecondary} />
        </TouchableOpacity>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: Colors.grey87},
  // Without a width and a minimum height, browsers use the size of the video.
  video: {flex: 1, width: '100%', minHeight: 0},
  close: {position: 'absolute', left: 16},
});
