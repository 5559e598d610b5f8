import {lazyComponent} from 'App/helpers/lazyComponent';
import {Images} from 'App/theme/Images';
import {type ComponentProps, Suspense, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {PhotoWithIcon} from './PhotoWithIcon';

const ModalVideoPlayer = lazyComponent(
  async () => (await import('./ModalVideoPlayer')).ModalVideoPlayer,
);

type VideoPreviewProps = Pick<ComponentProps<typeof PhotoWithIcon>, 'isStretched' | 'style'> & {
  thumbImageUri?: string;
  videoUri: string;
};

/** Page of a gallery that opens the item's video. */
export const VideoPreview = ({thumbImageUri, videoUri, ...photo}: VideoPreviewProps) => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View testID="videoPreview">
      <PhotoWithIcon
        {...photo}
        uri={thumbImageUri}
        hideBackground
        onPress={() => setIsOpen(true)}
        accessibilityLabel="Открыть видео товара"
      >
        <Image source={Images.playVideo} style={styles.play} />
      </PhotoWithIcon>
      {isOpen && (
        <Suspense>
          <ModalVideoPlayer videoUri={videoUri} onClose={() => setIsOpen(false)} />
        </Suspense>
      )}
    </View>
  );
};

const styles = StyleSheet.create({play: {width: 63, height: 63}});
