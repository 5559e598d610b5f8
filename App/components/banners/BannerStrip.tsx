import type {BannerRecord} from 'App/api/records/banner';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ReactElement, useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

type BannerStripProps<Banner> = {
  banners: readonly Banner[];
  /** Whether the strip itself is visible. */
  isVisible: boolean;
  /** Called for each banner that the user has seen, possibly several times. */
  onSeeBanner?: (banner: Banner, index: number) => void;
  renderBanner: (banner: Banner, index: number, isVisible: boolean) => ReactElement;
  testID?: string;
};

/**
 * Returns a function that takes the indexes of the banners that have scrolled into the strip.
 * Reports these banners as seen, or waits until the strip itself is visible.
 */
const useSeenBanners = <Banner extends BannerRecord>(
  {banners, isVisible, onSeeBanner}: BannerStripProps<Banner>,
  visibleIndexes: readonly number[],
) => {
  const [passedIndexes, setPassedIndexes] = useState<ReadonlySet<number>>(new Set());
  const [lastBanners, setLastBanners] = useState(banners);
  if (banners !== lastBanners) {
    setLastBanners(banners);
    // The strip keeps its scroll position, so the user sees only these of the new banners.
    setPassedIndexes(new Set(visibleIndexes));
  }
  useEffect(() => {
    if (isVisible) {
      // This reports earlier banners again, so `onSeeBanner` has to ignore repeated calls.
      for (const index of passedIndexes) {
        const banner = banners[index];
        banner && onSeeBanner?.(banner, index);
      }
    }
  }, [isVisible, passedIndexes, banners, onSeeBanner]);

  return (indexes: number[]) =>
    setPassedIndexes(previous => {
      const hasNew = indexes.some(index => !previous.has(index));
      return hasNew ? new Set([...previous, ...indexes]) : previous;
    });
};

/** Strip of banners that scrolls horizontally. Reports which banners the user has seen. */
export const BannerStrip = <Banner extends BannerRecord>(props: BannerStripProps<Banner>) => {
  const {banners, isVisible, renderBanner} = props;
  const [visibleIndexes, setVisibleIndexes] = useState<readonly number[]>([]);
  const addSeen = useSeenBanners(props, visibleIndexes);

  return (
    <ListCarousel
      testID={props.testID}
      data={banners}
      style={styles.strip}
      contentContainerStyle={styles.content}
      onViewableItemsChanged={({viewableItems}) => {
        const indexes = viewableItems.map(({index}) => index ?? 0);
        // Keep the old state if the indexes are the same, so that the list doesn't render again.
        setVisibleIndexes(previous => (isEqual(previous, indexes) ? previous : indexes));
        addSeen(indexes);
      }}
      renderItem={(banner, index) =>
        renderBanner(banner, index, isVisible && visibleIndexes.includes(index))
      }
    />
  );
};

const styles = StyleSheet.create({
  strip: {paddingHorizontal: 0},
  content: {gap: 16, paddingHorizontal: LAYOUT_INDENT},
});
