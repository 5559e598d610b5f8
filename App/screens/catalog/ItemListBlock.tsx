import {Categories} from 'App/components/catalog/Categories';
import {HeaderTitleList} from 'App/components/catalog/HeaderTitleList';
import {FilterAndSortBar} from 'App/components/filters/FilterAndSortBar';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getSelectedFiltersItemList} from 'App/store/catalog/filters';
import {isEmptyItemListSelector} from 'App/store/catalog/itemLists';
import {subCategoriesMapSelector} from 'App/store/category';
import type {ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';
import {CatalogList} from './CatalogList';
import {CategoryBanners} from './CategoryBanners';
import {InfoRow} from './InfoRow';
import {usePromotion} from './usePromotion';
import type {ListScreenProps} from './useRouteChoice';

type ItemListBlockProps = ListScreenProps & {
  /** In place of the list's title. */
  header?: ReactElement;
  /** The list is a brand's own. */
  isTrademark?: boolean;
};

const MAIN_CATEGORIES = 3;

/** The next level, above the goods. Without any goods it takes their place. */
const SubCategories = ({listId, isTrademark}: {listId: string; isTrademark?: boolean}) => {
  const subCategories = useAppSelector(state => subCategoriesMapSelector(state, listId));
  const selectedFilters = useAppSelector(state => getSelectedFiltersItemList(state, listId));
  const isEmpty = useAppSelector(state => isEmptyItemListSelector(state, listId));
  return subCategories && !isEmpty ? (
    <Categories
      subCategories={subCategories}
      mainCategoriesCount={MAIN_CATEGORIES}
      selectedFilters={selectedFilters}
      isTrademark={isTrademark}
      withList
      withIndent
      style={styles.categories}
    />
  ) : null;
};

const ItemListHeader = ({route, header, isTrademark}: Omit<ItemListBlockProps, 'navigation'>) => {
  const {categoryId} = route.params;
  const {giftDiscount, description} = usePromotion(route.params);
  return (
    <View>
      {!!categoryId && <CategoryBanners categoryId={categoryId} />}
      {header ?? <HeaderTitleList withoutSeparator />}
      {giftDiscount || description ? (
        <InfoRow giftDiscount={giftDiscount} description={description} />
      ) : (
        <SubCategories listId={route.key} isTrademark={isTrademark} />
      )}
    </View>
  );
};

const {catalog} = Constants.sortType;

/** The goods of a category or a brand, with all that leads through them. */
export const ItemListBlock = ({header, isTrademark, ...screen}: ItemListBlockProps) => (
  <CatalogList
    {...screen}
    sortType={catalog}
    header={<ItemListHeader route={screen.route} header={header} isTrademark={isTrademark} />}
    stickyHeader={<FilterAndSortBar sortType={catalog} />}
  />
);

const styles = StyleSheet.create({categories: {marginTop: 4, marginBottom: 16}});
