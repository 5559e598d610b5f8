import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {CatalogList} from './CatalogList';
import {useLoadFilterPages} from './FilterPages';
import {ItemListHeader, type ItemListHeaderProps} from './ItemListHeader';

const {catalog} = Constants.sortType;

/** The goods of a category or a brand, with all that leads through them. */
export const ItemListBlock = (props: ItemListHeaderProps) => {
  const {key} = props.route;
  const loadFilterPages = useLoadFilterPages(props.route);
  const filterPages = useAppSelector(state => state.catalog.filterPages[key]);
  const {categoryId, trademarkId, slice} = props.route.params;
  return (
    <CatalogList
      route={props.route}
      navigation={props.navigation}
      sortType={catalog}
      onRefresh={loadFilterPages}
      isTopKnown={!categoryId || !!trademarkId || !!slice || !!filterPages}
      header={<ItemListHeader {...props} />}
      stickyHeader={
        <FilterAndSortBar
          sortType={catalog}
          listId={key}
          withPopularFilters
          hasTopLine={!!filterPages?.length}
        />
      }
    />
  );
};
