import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {FilterPageRecord} from 'App/api/records/catalog';
import {FastFilters} from 'App/components/filters/bar/FastFilters';
import {decodeValue} from 'App/helpers/catalog/listLinks';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {removeDomainName} from 'App/helpers/navigation/links';
import {catalogActions} from 'App/store/catalog';
import {filterPageSelector} from 'App/store/catalog/filters';
import {promoCategorySelector} from 'App/store/category';
import {useEffect, useEffectEvent} from 'react';
import type {ListScreenProps} from './useRouteFilters';

/**
 * Loads the filter pages of a category. `load` reloads them. Don't call this hook in the list's
 * header: the header remounts whenever the layout changes, and would load the pages again.
 */
export const useLoadFilterPages = ({key, params}: ListScreenProps['route']) => {
  const dispatch = useAppDispatch();
  const {categoryId, trademarkId, slice} = params;
  const category = useAppSelector(state => promoCategorySelector(state, categoryId));
  const arePagesKnown = useAppSelector(({catalog}) => !!catalog.filterPages[key]);
  // `fullSlug` and `referer` contain the path that was opened. Use the category's path only if both
  // are missing, because the opened path may be that of a filter page.
  const categoryUrl =
    params.fullSlug ?? (decodeValue(removeDomainName(params.referer)) || category?.full_slug);
  const canHavePages = !!categoryId && !trademarkId && !slice;
  const load = () => {
    if (canHavePages && categoryUrl) {
      dispatch(catalogActions.filterPagesRequest({categoryUrl, itemListID: key, categoryId}));
    }
  };
  const reload = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: load again when one of these values changes
  useEffect(() => reload(), [categoryId, categoryUrl, trademarkId, slice, key]);
  // Until the category is loaded, its path may still arrive.
  const mayHavePath = !!categoryUrl || !category;
  return {load, isPending: canHavePages && mayHavePath && !arePagesKnown};
};

/** Buttons for the category's filter pages: combinations of filters that the server suggests. */
export const FilterPages = ({route, navigation}: ListScreenProps) => {
  const dispatch = useAppDispatch();
  const {key, params} = route;
  const {filterPageId} = params;
  const pages = useAppSelector(({catalog}) => catalog.filterPages[key]);
  const chosenId = useAppSelector(state => filterPageSelector(state)[key]?.id);

  const choose = (page: Partial<FilterPageRecord>) => {
    IvuAnalytics.setPfsID(page.id);
    dispatch(catalogActions.setFilterPage(page, key));
    dispatch(catalogActions.applyFilters(page.filters ?? {}, key));
    if (filterPageId) {
      // Forget the filter page that a link has opened, because the list no longer matches it.
      navigation.setParams({filterPageId: undefined, title: undefined});
    }
  };

  return (
    <FastFilters
      data={pages}
      currentFilterPageId={chosenId ?? filterPageId}
      onPress={choose}
      onClear={() => choose({})}
    />
  );
};
