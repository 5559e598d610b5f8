import type {SubCategory} from 'App/api/records/itemList';
import {BushesList} from 'App/components/catalog/BushesList';
import {useOpenCategory} from 'App/components/catalog/useOpenCategory';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {useClearListOnUnmount} from 'App/components/itemList/useClearListOnUnmount';
import {useItemList} from 'App/components/itemList/useItemList';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {subCategoriesMapSelector} from 'App/store/category';
import type {ReactElement} from 'react';
import {toSource} from './CatalogList';
import type {ListScreenProps} from './useRouteFilters';
import {useShareList} from './useShareList';

const {catalog} = Constants.sortType;

/**
 * Page of a brand with links to its categories. They load together with the brand's items, which
 * are shown if there are no categories.
 */
export const TrademarkCategories = ({
  header,
  ...screen
}: ListScreenProps & {header?: ReactElement}) => {
  const {key, params} = screen.route;
  const list = useItemList(key, toSource(params), {sortType: catalog});
  const categories = useAppSelector(state => subCategoriesMapSelector(state, key));
  const {openCategory} = useOpenCategory({
    isTrademark: true,
    pageType: Constants.pageTypes.catalog,
  });
  useShareList(screen, catalog);
  useClearListOnUnmount(key);

  const open = (category: SubCategory) => {
    const name = category.name ?? '';
    openCategory({...category, name_alias: params.title ? `${params.title} - ${name}` : name});
  };
  return categories?.length ? (
    <BushesList categories={categories} header={header} onPressBush={open} />
  ) : (
    <PureItemList list={list} header={header} />
  );
};
