import {Button3d} from 'App/components/icons';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {getInstance} from 'App/navigation/navigationHandle';
import {STRETCHED_ASPECT_RATIO} from 'App/theme/ApplicationStyles';
import {StyleSheet, View} from 'react-native';

type Preview3dProps = {
  /** The photos from all around, in turning order. */
  photoUrls: string[];
  isStretched?: boolean;
};

/** The page of a gallery that opens the view from all sides. */
export const Preview3d = ({photoUrls, isStretched}: Preview3dProps) => (
  <ImageWithErrorHandler
    source={{uri: photoUrls[0]}}
    style={[styles.photo, isStretched && styles.stretched]}
    onPress={() => getInstance()?.navigate('ImageViewer3d', {photos: photoUrls})}
    accessibilityLabel="3d"
  >
    <View style={styles.cover}>
      <Button3d />
    </View>
  </ImageWithErrorHandler>
);

const styles = StyleSheet.create({
  photo: {width: '100%', aspectRatio: 1},
  stretched: {aspectRatio: STRETCHED_ASPECT_RATIO},
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
