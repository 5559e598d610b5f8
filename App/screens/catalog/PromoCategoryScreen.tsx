import type {SubCategory} from 'App/api/records/itemList';
import {HeaderTitleList} from 'App/components/catalog/HeaderTitleList';
import {FastFilters} from 'App/components/filters/bar/FastFilters';
import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {promoCategorySelector, subCategoriesMapSelector} from 'App/store/category';
import {stuffActions} from 'App/store/stuff';
import {StyleSheet, View} from 'react-native';
import {CatalogList} from './CatalogList';
import {CategoryBanners} from './CategoryBanners';
import {CategoryPage} from './CategoryPage';
import {Description} from './Description';

const {catalog} = Constants.sortType;

const PromoHeader = ({categoryId, hasBanners}: {categoryId?: number; hasBanners: boolean}) => {
  const category = useAppSelector(state => promoCategorySelector(state, categoryId));
  const text = category?.upper_text;
  return (
    <View style={styles.header}>
      {!!categoryId && hasBanners && (
        <CategoryBanners categoryId={categoryId} analyticsPageType="promo" />
      )}
      <HeaderTitleList title={category?.h2_title || category?.name} withoutCount withoutSeparator />
      {!!text && <Description value={text} />}
    </View>
  );
};

/** Links to the parts of the promotion. Each part has its own page. */
const PromoCategories = ({listId}: {listId: string}) => {
  const dispatch = useAppDispatch();
  const subCategories = useAppSelector(state => subCategoriesMapSelector(state, listId));
  const openPart = ({fullUrlPath, full_slug}: SubCategory) => {
    const link = fullUrlPath ?? full_slug;
    if (link) {
      dispatch(stuffActions.openUrl(link));
    }
  };
  return <FastFilters data={subCategories} onPress={openPart} />;
};

/** Promotion that has its own page on the website. */
const PromoCategoryScreen = (props: ScreenProps<'PromoList'>) => {
  const {key, params} = props.route;
  const itemList = (
    <CatalogList
      {...props}
      sortType={catalog}
      renderHeader={({hasBanners}) => (
        <PromoHeader categoryId={params.categoryId} hasBanners={hasBanners} />
      )}
      stickyHeader={
        <View>
          <PromoCategories listId={key} />
          <FilterAndSortBar sortType={catalog} listId={key} />
        </View>
      }
    />
  );
  return <CategoryPage {...props} itemList={itemList} />;
};

export default PromoCategoryScreen;

const styles = StyleSheet.create({header: {gap: 8}});
