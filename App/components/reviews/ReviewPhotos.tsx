import type {ReviewPhoto} from 'App/api/records/review';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {Suspense, useState} from 'react';
import {StyleSheet, TouchableOpacity} from 'react-native';

const ImageViewer = lazyComponent(
  async () => (await import('App/components/ui/images/ImageViewer')).ImageViewer,
);

type ReviewPhotosProps = {
  photos: ReviewPhoto[];
  /** Width and height of a thumbnail. */
  size?: number;
  testID?: string;
};

export const ReviewPhotos = ({photos, size = 72, testID}: ReviewPhotosProps) => {
  const [opened, setOpened] = useState<number>();
  return (
    <>
      <ListCarousel
        data={photos}
        style={styles.strip}
        testID={testID}
        renderItem={(photo, index, isLast) => (
          <TouchableOpacity
            style={!isLast && styles.gap}
            onPress={() => setOpened(index)}
            accessibilityRole="button"
            accessibilityLabel={`Фото ${index + 1} из ${photos.length}`}
            testID={`reviewPhoto-${index}`}
          >
            <ImageWithErrorHandler
              source={{uri: photo.file_path_url}}
              style={{width: size, height: size, borderRadius: 4}}
              resizeMode="cover"
              withoutStub
            />
          </TouchableOpacity>
        )}
      />
      {opened !== undefined && (
        <Suspense>
          <ImageViewer
            visible
            index={opened}
            imageUrls={photos.map(photo => photo.file_path_url ?? '')}
            onCancel={() => setOpened(undefined)}
          />
        </Suspense>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  // The review around the photos already has the page's padding.
  strip: {paddingHorizontal: 0, backgroundColor: undefined},
  gap: {marginRight: 8},
});
