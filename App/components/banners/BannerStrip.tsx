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
  onSeeBanner?: (banner: Banner, index: number) => void;
  renderBanner: (banner: Banner, index: number, isVisible: boolean) => ReactElement;
  testID?: string;
};

/** Strip of banners that scrolls horizontally. Reports which banners the user has seen. */
export const BannerStrip = <Banner extends BannerRecord>(props: BannerStripProps<Banner>) => {
  const {banners, isVisible, onSeeBanner, renderBanner} = props;
  const [inSight, setInSight] = useState<readonly number[]>([]);
  // Banners that scrolled past while the strip was partly off the screen are reported once it is
  // visible.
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
        // The list calls this after every render. Keep the state if the indexes are the same, so
        // that it doesn't render again.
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
