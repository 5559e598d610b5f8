import {BushesHeader} from 'App/components/catalog/BushesHeader';
import {Categories} from 'App/components/catalog/Categories';
import {StyleSheet} from 'react-native';
import {usePageParams} from './BannerBlocks';
import type {CatalogBlockProps} from './catalogBlocks';

const MAIN_CATEGORIES = 7;

export const SubcategoriesList = ({block}: CatalogBlockProps<'SubcategoriesList'>) => {
  const {trademarkId} = usePageParams();
  return (
    <Categories
      subCategories={block.data.links}
      mainCategoriesCount={MAIN_CATEGORIES}
      isTrademark={!!trademarkId}
      isNextScreenItemList
      withIndent
    />
  );
};

/** Header with the brand's name, picture and description. */
export const InfoWidget = ({block}: CatalogBlockProps<'InfoWidget'>) => {
  const {title = '', imageSrc, description} = block.data;
  return (
    <BushesHeader
      trademark={{name: title, listing_image: imageSrc, description}}
      // No padding, because the page already adds space between its blocks.
      style={styles.header}
    />
  );
};

const styles = StyleSheet.create({header: {paddingVertical: 0}});
