import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {CatalogList} from './CatalogList';
import {useLoadFilterPages} from './FilterPages';
import {ItemListHeader, type ItemListHeaderProps} from './ItemListHeader';

const {catalog} = Constants.sortType;

/** Items of a category, brand or promotion, with banners, subcategories, filters and sorting. */
export const ItemListBlock = (props: ItemListHeaderProps) => {
  const {key} = props.route;
  const filterPages = useLoadFilterPages(props.route);
  const hasFilterPages = useAppSelector(state => !!state.catalog.filterPages[key]?.length);
  return (
    <CatalogList
      route={props.route}
      navigation={props.navigation}
      sortType={catalog}
      onRefresh={filterPages.load}
      areFilterPagesKnown={!filterPages.isPending}
      renderHeader={parts => <ItemListHeader {...props} {...parts} />}
      stickyHeader={
        <FilterAndSortBar
          sortType={catalog}
          listId={key}
          withPopularFilters
          hasTopLine={hasFilterPages}
        />
      }
    />
  );
};
