import type {VideoViewProps} from 'expo-video';
import {StyleSheet, View} from 'react-native';
import {VideoView} from './video';

type VideoPictureProps = Pick<
  VideoViewProps,
  'player' | 'contentFit' | 'onFirstFrameRender' | 'style'
>;

/**
 * Video that fills its space like an image. It has no controls and leaves all presses to the
 * elements around it.
 */
export const VideoPicture = ({style, ...props}: VideoPictureProps) => (
  // Android's player ignores `pointerEvents` in its own style, so set it on this box.
  <View style={styles.box}>
    <VideoView
      {...props}
      nativeControls={false}
      // On Android, other types of surface can't be clipped, faded or moved.
      surfaceType="textureView"
      playsInline
      style={[styles.video, style]}
    />
  </View>
);

const styles = StyleSheet.create({
  box: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  video: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
});
