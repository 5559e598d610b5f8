import {logEvent} from 'App/analytics/logEvent';
import type {ItemPhoto} from 'App/api/records/item';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {getPhotoAddress} from 'App/helpers/photos';
import {STRETCHED_ASPECT_RATIO} from 'App/theme/ApplicationStyles';
import {useRef, useState} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';

type PhotoStripProps = {
  photos: ItemPhoto[];
  itemId: number;
  /** The kind of list, for the reports. */
  listType: string;
  /** Higher than wide. */
  isStretched?: boolean;
  testID?: string;
};

/**
 * The photos of an item in a list, to leaf through. It costs little more than one photo: the system
 * scrolls it, and the others are loaded when it is first touched.
 */
export const PhotoStrip = ({photos, itemId, listType, isStretched, testID}: PhotoStripProps) => {
  const [isTouched, setIsTouched] = useState(false);
  const page = useRef(0);

  const report = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, layoutMeasurement} = nativeEvent;
    const indexImage = Math.round(contentOffset.x / layoutMeasurement.width);
    if (indexImage !== page.current) {
      page.current = indexImage;
      logEvent('swipe_image_from_list', {external: {listType, indexImage, itemId}});
    }
  };

  const shape = {aspectRatio: isStretched ? STRETCHED_ASPECT_RATIO : 1};
  const pages = photos.map((photo, index) => {
    const address = getPhotoAddress(photo);
    return (
      <View key={address} style={[styles.page, SNAP.page]}>
        {(index === 0 || isTouched) && (
          <ImageWithErrorHandler
            source={{uri: address}}
            style={[styles.photo, shape]}
            isRounded
            testID={index === 0 ? testID : undefined}
          />
        )}
      </View>
    );
  });
  return photos.length > 1 ? (
    <ScrollView
      horizontal
      pagingEnabled={Platform.OS !== 'web'}
      style={SNAP.list}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={100}
      onScroll={report}
      onTouchStart={() => setIsTouched(true)}
      contentContainerStyle={{width: `${photos.length * 100}%`}}
    >
      {pages}
    </ScrollView>
  ) : (
    <View style={styles.single}>{pages}</View>
  );
};

/** A browser's own paging would put each page in a box that has no width. */
const SNAP = Platform.select<{list?: object; page?: object}>({
  web: {
    list: {scrollSnapType: 'x mandatory'},
    page: {scrollSnapAlign: 'start', scrollSnapStop: 'always'},
  },
  default: {},
});

const styles = StyleSheet.create({
  single: {flexDirection: 'row'},
  page: {flex: 1},
  photo: {width: '100%'},
});
