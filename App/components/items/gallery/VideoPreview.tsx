import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {lazyPart} from 'App/helpers/lazyPart';
import {STRETCHED_ASPECT_RATIO} from 'App/theme/ApplicationStyles';
import {Images} from 'App/theme/Images';
import {Suspense, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';

const ModalVideoPlayer = lazyPart(
  async () => (await import('./ModalVideoPlayer')).ModalVideoPlayer,
);

type VideoPreviewProps = {thumbImageUri?: string; videoUri: string; isStretched?: boolean};

/** The page of a gallery that opens the item's video. */
export const VideoPreview = ({thumbImageUri, videoUri, isStretched}: VideoPreviewProps) => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View testID="videoPreview">
      <ImageWithErrorHandler
        source={{uri: thumbImageUri}}
        style={[styles.photo, isStretched && styles.stretched]}
        hideBackground
        onPress={() => setIsOpen(true)}
        accessibilityLabel="Открыть видео товара"
      >
        <View style={styles.cover}>
          <Image source={Images.playVideo} style={styles.play} />
        </View>
      </ImageWithErrorHandler>
      {isOpen && (
        <Suspense>
          <ModalVideoPlayer videoUri={videoUri} onClose={() => setIsOpen(false)} />
        </Suspense>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  photo: {width: '100%', aspectRatio: 1},
  stretched: {aspectRatio: STRETCHED_ASPECT_RATIO},
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  play: {width: 63, height: 63},
});
