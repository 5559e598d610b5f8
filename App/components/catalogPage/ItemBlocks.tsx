import {BannerPicture} from 'App/components/banners/BannerPicture';
import {useOpenBanner} from 'App/components/banners/useOpenBanner';
import {getAlgo} from 'App/components/blocks/blockTypes';
import {Heading, SeeAll} from 'App/components/home/Heading';
import {ItemsTile} from 'App/components/home/ItemsTile';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet} from 'react-native';
import {usePageParams} from './BannerBlocks';
import type {CatalogBlockProps} from './catalogBlocks';

/** Placeholder with the height of the loading items, so that the content below doesn't jump. */
const ItemsSkeleton = ({title, isStrip}: {title?: string; isStrip?: boolean}) => (
  <>
    <Heading title={title} />
    <SkeletonLoader
      screen={skeletonLayouts.cardsLoader}
      style={isStrip ? styles.strip : styles.grid}
    />
  </>
);

export const SliderProducts = ({block}: CatalogBlockProps<'SliderProducts' | 'Products'>) => {
  const {items, isLoading, title, moreUrl} = block.data;
  return isLoading ? (
    <ItemsSkeleton title={title} isStrip />
  ) : (
    <>
      <Heading title={title} />
      <RelatedItemsBlock
        items={items}
        blockId={block.id}
        // Name of the recommendation algorithm for analytics, from the items if they contain one.
        algo={items?.[0]?.algo ?? getAlgo(block)}
        isGetItemStatusInMount
        isBlockCatalog
        withBadges
      />
      <SeeAll url={moreUrl} />
    </>
  );
};

export const ProductGrid = ({block}: CatalogBlockProps<'ProductGrid' | 'SideBannerProducts'>) => {
  const {items, isLoading, title, moreUrl, banner} = block.data;
  const {categoryId, pageId: brandOrCategoryId} = usePageParams();
  const openBanner = useOpenBanner(categoryId);
  if (isLoading) {
    return <ItemsSkeleton title={title} />;
  }
  const grid = {items, moreUrl, title: banner ? undefined : title};
  return (
    <>
      {banner && (
        <>
          <Heading title={title} />
          <BannerPicture
            banner={banner}
            categoryId={brandOrCategoryId}
            style={styles.banner}
            aspectRatio={3.38}
            onPress={pressed => openBanner(pressed, 0)}
          />
        </>
      )}
      <ItemsTile item={grid} tilesId={block.id} algo={getAlgo(block)} />
    </>
  );
};

const styles = StyleSheet.create({
  strip: {height: 300, overflow: 'hidden'},
  grid: {height: 900, overflow: 'hidden'},
  banner: {marginHorizontal: LAYOUT_INDENT, marginBottom: 24},
});
