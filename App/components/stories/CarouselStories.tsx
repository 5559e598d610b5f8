/*
 * Shows a horizontal row of story groups and opens the `Story` screen at the pressed one. The list
 * reports which tiles are in view, and `useImpressions` turns these indexes into analytics events
 * once the row itself is visible. Without groups, a skeleton takes the place of the list, and no
 * events are sent.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {getBannerPicture} from 'App/components/banners/bannerFields';
import {Heading, useHasRowHeadings} from 'App/components/home/Heading';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {Gradient} from 'App/components/ui/images/Gradient';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FIXED_SIZE, SkeletonUnit} from 'App/components/ui/skeletons/SkeletonUnit';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {getInstance} from 'App/navigation/navigationHandle';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {difference} from 'es-toolkit/array/difference';
import {useEffect, useRef, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {getPagesPlaceId} from './storyBanners';

type CarouselStoriesProps = {
  title?: string | null;
  /** Empty while the groups load. The row then shows a skeleton of the same height. */
  groups: readonly BannerRecord[];
  /** Whether the row is visible. Only then are its groups reported as seen. */
  isVisible?: boolean;
};

const {isTablet} = deviceConfig;
/**
 * Three tiles of 120 with gaps of 12 take 384 in width. On a narrower screen, `overflow: 'hidden'`
 * cuts off the rest.
 */
const SKELETON_TILES = [0, 1, 2];
const SHADE = [Colors.transparent, Colors.transparent, Colors.black54];

/**
 * Uses `||`, so an empty title in `params` also falls back to the title of the record.
 */
const getTitle = ({params, title}: BannerRecord) => params?.title || title;

/**
 * The order of the children matters: the shade lies over the picture, and the title over both, so
 * that white text stays readable on a bright picture.
 */
const CarouselStoriesItem = ({item, onPress}: {item: BannerRecord; onPress: () => void}) => (
  <TouchableOpacity
    activeOpacity={1}
    style={styles.tile}
    onPress={onPress}
    accessibilityRole="button"
    accessibilityLabel={getTitle(item)}
    testID={`stories-${getPagesPlaceId(item)}`}
  >
    <ImageWithErrorHandler
      source={{uri: getBannerPicture(item)}}
      style={styles.picture}
      resizeMode="cover"
      hideBackground
      withoutStub
    />
    <Gradient colors={SHADE} style={StyleSheet.absoluteFill} />
    <FText style={styles.title} testID="storiesTitle">
      {getTitle(item)}
    </FText>
  </TouchableOpacity>
);

/** Reports each group that scrolls into view, as soon as the row itself is visible. */
const useImpressions = (groups: readonly BannerRecord[], isVisible: boolean) => {
  // Filled even while the row is hidden. When `isVisible` turns true, the effect runs again and
  // reports the groups that are already in view.
  const [visibleIndexes, setVisibleIndexes] = useState<readonly number[]>([]);
  // A ref, because remembering what was reported must not cause another render.
  const reported = useRef<readonly BannerRecord['id'][]>([]);
  useEffect(() => {
    if (isVisible) {
      // An index can outlive its group if `groups` gets shorter, and a record can lack an id. Both
      // give undefined here and are dropped.
      const ids = visibleIndexes.map(index => groups[index]?.id).filter(id => id != null);
      // If groups 1 and 2 were reported and the user scrolls to 2 and 3, only 3 is sent. Scrolling
      // back to 1 and 2 then sends 1 again. While the row is hidden, `reported` keeps its value,
      // so groups that are still in view when it returns aren't sent twice.
      for (const id of difference(ids, reported.current)) {
        IvuAnalytics.stories('view', id);
      }
      // Forget the hidden groups, so that they are reported again when the user scrolls back.
      reported.current = ids;
    }
  }, [groups, isVisible, visibleIndexes]);
  // The state setter keeps its identity between renders, and the list can call it directly with
  // the new indexes.
  return setVisibleIndexes;
};

export const CarouselStories = ({title, groups, isVisible = false}: CarouselStoriesProps) => {
  const setVisibleIndexes = useImpressions(groups, isVisible);
  const hasRowHeadings = useHasRowHeadings();
  // `groupIndex` is the position in `groups`, not an id. The `Story` screen receives it as `page`,
  // so its groups must be in the same order as here.
  const open = ({id}: BannerRecord, groupIndex: number) => {
    // A group without an id still opens, but its click isn't reported.
    if (id !== undefined) {
      IvuAnalytics.stories('click', id);
    }
    getInstance()?.navigate('Story', {page: groupIndex});
  };
  // The heading is rendered in both states, and the skeleton and the list share the `strip` style,
  // so the content below doesn't jump when the groups arrive.
  return (
    <>
      <Heading title={title} isRow={hasRowHeadings} />
      {groups.length === 0 && (
        <View style={[styles.strip, styles.tiles, styles.skeletonRow]}>
          {SKELETON_TILES.map(index => (
            <SkeletonUnit key={index} height={140} style={styles.skeletonTile} />
          ))}
        </View>
      )}
      {groups.length > 0 && (
        <ListCarousel
          testID="storiesList"
          data={groups}
          style={styles.strip}
          contentContainerStyle={styles.tiles}
          onViewableItemsChanged={({viewableItems}) =>
            setVisibleIndexes(viewableItems.map(({index}) => index ?? 0))
          }
          renderItem={(group, index) => (
            <CarouselStoriesItem item={group} onPress={() => open(group, index)} />
          )}
        />
      )}
    </>
  );
};

/**
 * The height of 140 is repeated in the strip, the tile, the picture and the skeleton. Change them
 * together, or the tiles are cut off or the row changes its height after loading.
 */
const styles = StyleSheet.create({
  strip: {height: 140, paddingHorizontal: 0, marginHorizontal: isTablet ? LAYOUT_INDENT : 0},
  tiles: {gap: 12, ...ApplicationStyles.paddingOnlyOnPhone},
  skeletonRow: {flexDirection: 'row', overflow: 'hidden'},
  skeletonTile: {...FIXED_SIZE, width: 120, marginTop: 0, borderRadius: 8},
  tile: {width: 120, height: 140, borderRadius: 8, overflow: 'hidden'},
  picture: {width: 120, height: 140},
  title: {
    ...Fonts.type.bold12,
    position: 'absolute',
    left: 8,
    right: 8,
    bottom: 10,
    color: Colors.white,
  },
});
