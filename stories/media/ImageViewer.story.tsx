/*
 * Connects a row of thumbnails to the image viewer through one state value. Pressing a thumbnail
 * stores its index, which both makes the viewer visible and tells it where to start; cancelling
 * clears the value.
 */
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {ImageViewer} from 'App/components/ui/images/ImageViewer';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';
import {wishPhotos} from '../helpers/wishSamples';

export default {title: 'ImageViewer', args: storyStyles.alignCenter} satisfies StoryFile;

const ImageViewerShowcase = () => {
  // undefined means that the viewer is closed. Visibility is decided by comparing with undefined
  // rather than by truthiness, because the first photo has index 0 and must open the viewer too.
  const [index, setIndex] = useState<number>();
  return (
    <>
      <ListCarousel
        style={storyStyles.scrollViewStyle}
        data={wishPhotos}
        renderItem={(uri, i) => (
          <ImageWithErrorHandler
            source={{uri}}
            style={styles.tile}
            containerStyle={styles.place}
            isRounded
            onPress={() => setIndex(i)}
            accessibilityLabel={`Фото ${i + 1}`}
          />
        )}
      />
      <ImageViewer
        visible={index !== undefined}
        index={index}
        imageUrls={wishPhotos}
        bullets
        onCancel={() => setIndex(undefined)}
      />
    </>
  );
};

export const Regular = () => <ImageViewerShowcase />;
export const RegularDark = Regular;

const styles = StyleSheet.create({tile: {width: 72, height: 72}, place: {marginRight: 8}});
