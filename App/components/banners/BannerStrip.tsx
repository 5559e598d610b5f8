import type {BannerRecord} from 'App/api/records/banner';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ReactElement, useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

type BannerStripProps<Banner> = {
  banners: readonly Banner[];
  /** The strip itself is in sight. */
  isVisible: boolean;
  onSeeBanner?: (banner: Banner, index: number) => void;
  renderBanner: (banner: Banner, index: number, isVisible: boolean) => ReactElement;
  testID?: string;
};

/** Banners side by side, which scroll sideways, and what a buyer sees of them. */
export const BannerStrip = <Banner extends BannerRecord>(props: BannerStripProps<Banner>) => {
  const {banners, isVisible, onSeeBanner, renderBanner} = props;
  const [inSight, setInSight] = useState<readonly number[]>([]);
  // What came past while the strip was half off the screen counts once it is in sight.
  const [passed, setPassed] = useState<ReadonlySet<number>>(new Set());
  useEffect(() => {
    if (isVisible) {
      for (const index of passed) {
        const banner = banners[index];
        banner && onSeeBanner?.(banner, index);
      }
    }
  }, [isVisible, passed, banners, onSeeBanner]);

  return (
    <ListCarousel
      testID={props.testID}
      data={banners}
      style={styles.strip}
      contentContainerStyle={styles.content}
      onViewableItemsChanged={({viewableItems}) => {
        // The list tells anew whenever it is drawn anew: the same places must not draw it once more.
        const places = viewableItems.map(({index}) => index ?? 0);
        setInSight(known => (isEqual(known, places) ? known : places));
        setPassed(known =>
          places.every(place => known.has(place)) ? known : new Set([...known, ...places]),
        );
      }}
      renderItem={(banner, index) =>
        renderBanner(banner, index, isVisible && inSight.includes(index))
      }
    />
  );
};

const styles = StyleSheet.create({
  strip: {paddingHorizontal: 0},
  content: {gap: 16, paddingHorizontal: LAYOUT_INDENT},
});
