import {Categories} from 'App/components/catalog/Categories';
import {HeaderTitleList} from 'App/components/catalog/HeaderTitleList';
import {Separator} from 'App/components/ui/layout/Separator';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectAppliedFilters} from 'App/store/catalog/filters';
import {isEmptyItemListSelector} from 'App/store/catalog/itemLists';
import {subCategoriesMapSelector} from 'App/store/category';
import type {ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ListHeaderParts} from './CatalogList';
import {CategoryBanners} from './CategoryBanners';
import {FilterPages} from './FilterPages';
import {InfoRow} from './InfoRow';
import {usePromotion} from './usePromotion';
import type {ListScreenProps} from './useRouteFilters';

export type ItemListHeaderProps = ListScreenProps & {
  /** Shown instead of the list's title. */
  header?: ReactElement;
  isTrademark?: boolean;
};

const MAIN_CATEGORIES = 3;

/**
 * Subcategories above the items. If there are no items, `NothingHere` shows the subcategories
 * instead, or a button that resets the filters.
 */
const SubCategories = ({listId, isTrademark}: {listId: string; isTrademark?: boolean}) => {
  const subCategories = useAppSelector(state => subCategoriesMapSelector(state, listId));
  const selectedFilters = useAppSelector(state => selectAppliedFilters(state, listId));
  const isEmpty = useAppSelector(state => isEmptyItemListSelector(state, listId));
  return subCategories?.length && !isEmpty ? (
    <>
      <Categories
        subCategories={subCategories}
        mainCategoriesCount={MAIN_CATEGORIES}
        selectedFilters={selectedFilters}
        isTrademark={isTrademark}
        withList
        withIndent
        style={styles.categories}
      />
      <Separator />
    </>
  ) : null;
};

/** Content above the items. It scrolls away with them. */
export const ItemListHeader = ({
  header,
  isTrademark,
  hasBanners,
  hasFilterPages,
  ...screen
}: ItemListHeaderProps & ListHeaderParts) => {
  const {route} = screen;
  const {categoryId} = route.params;
  const {giftDiscount, description} = usePromotion(route.params);
  const isPromotion = !!(giftDiscount || description);
  const isEmpty = useAppSelector(state => isEmptyItemListSelector(state, route.key));
  return (
    <View>
      {!!categoryId && hasBanners && <CategoryBanners categoryId={categoryId} />}
      {header ?? <HeaderTitleList withoutSeparator={isEmpty} />}
      {!isPromotion && <SubCategories listId={route.key} isTrademark={isTrademark} />}
      {hasFilterPages && <FilterPages {...screen} />}
      {isPromotion && <InfoRow giftDiscount={giftDiscount} description={description} />}
    </View>
  );
};

const styles = StyleSheet.create({categories: {marginTop: 4, marginBottom: 16}});
