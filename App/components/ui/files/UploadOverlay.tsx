import {Repeat} from 'App/components/icons/actions';
import {Alert} from 'App/components/icons/signs';
import {isUploadPending, type Upload} from 'App/store/uploads';
import {Colors} from 'App/theme/Colors';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

type UploadOverlayProps = {upload: Upload; onRetry?: () => void};

/**
 * Covers the preview of a file until it is uploaded. Shows the progress, or a retry button after a
 * failure. If the file is too large, shows a warning, because a retry wouldn't help.
 */
export const UploadOverlay = ({upload, onRetry}: UploadOverlayProps) => {
  const {progress = 0, status, error} = upload;
  if (isUploadPending(upload)) {
    const percent = Math.round(progress * 100);
    return (
      <View
        style={styles.veil}
        accessibilityRole="progressbar"
        accessibilityLabel="Отправляется"
        aria-valuenow={percent}
      >
        <View style={styles.track}>
          <View style={[styles.done, {width: `${percent}%`}]} />
        </View>
      </View>
    );
  }
  if (upload.isTooLarge) {
    return (
      <View
        style={[styles.veil, styles.failed]}
        accessibilityRole="image"
        accessibilityLabel="Слишком большой файл"
      >
        <Alert size={28} />
      </View>
    );
  }
  return status === 'failed' ? (
    <TouchableOpacity
      style={[styles.veil, styles.failed]}
      onPress={onRetry}
      accessibilityRole="button"
      accessibilityLabel="Отправить ещё раз"
      accessibilityHint={error}
    >
      <Repeat width={28} height={24} color={Colors.white} />
    </TouchableOpacity>
  ) : null;
};

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Colors.black54,
  },
  failed: {borderWidth: 2, borderColor: Colors.darkRed},
  track: {
    width: 48,
    height: 4,
    overflow: 'hidden',
    borderRadius: 2,
    backgroundColor: Colors.white40,
  },
  done: {height: '100%', backgroundColor: Colors.white},
});
