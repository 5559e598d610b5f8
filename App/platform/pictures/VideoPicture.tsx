import type {VideoViewProps} from 'expo-video';
import {StyleSheet, View} from 'react-native';
import {VideoView} from './video';

type VideoPictureProps = Pick<
  VideoViewProps,
  'player' | 'contentFit' | 'onFirstFrameRender' | 'style'
>;

/** A video that fills its place like a picture: it has no controls, and leaves all presses to what lies around it. */
export const VideoPicture = ({style, ...props}: VideoPictureProps) => (
  // Android's player takes presses whatever its own style says.
  <View style={styles.box}>
    <VideoView
      {...props}
      nativeControls={false}
      // Other surfaces of Android can't be clipped, faded or moved.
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
