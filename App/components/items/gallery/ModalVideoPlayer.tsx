import {Errors} from 'App/analytics/FirebaseCrashlytics';
import {recordError} from 'App/analytics/logEvent';
import {CloseIcon} from 'App/components/icons';
import {Modal} from 'App/platform/Modal';
import {useVideoPlayer, VideoView} from 'App/platform/pictures/video';
import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {useEventListener} from 'expo';
import {useEffect, useRef} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

type ModalVideoPlayerProps = {videoUri: string; onClose: () => void};

/** An item's video, full screen and with controls. */
export const ModalVideoPlayer = ({videoUri, onClose}: ModalVideoPlayerProps) => {
  const {top, bottom} = useSafeAreaInsets();
  const player = useVideoPlayer(videoUri);
  const hasReported = useRef(false);
  useEventListener(player, 'statusChange', ({error}) => {
    if (error && !hasReported.current) {
      hasReported.current = true;
      recordError(
        Errors.videoErrorCode.code,
        `Video error occurred. Error - Src: ${videoUri} ${JSON.stringify(error)}`,
      );
    }
  });
  useEffect(() => player.play(), [player]);

  return (
    <Modal
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
    >
      <View style={[styles.screen, {paddingTop: top + 52, paddingBottom: Math.max(bottom, 16)}]}>
        <VideoView player={player} contentFit="contain" style={styles.video} />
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
  // Without these a browser gives it the size of the film.
  video: {flex: 1, width: '100%', minHeight: 0},
  close: {position: 'absolute', left: 16},
});
