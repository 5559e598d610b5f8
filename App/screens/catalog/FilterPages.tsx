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

/** Asks for the ready choices of a category, gives the way to do so again, and tells whether they are still to come. Belongs outside the list: its header is made anew with each change of layout. */
export const useLoadFilterPages = ({key, params}: ListScreenProps['route']) => {
  const dispatch = useAppDispatch();
  const {categoryId, trademarkId, slice} = params;
  const category = useAppSelector(state => promoCategorySelector(state, categoryId));
  const arePagesKnown = useAppSelector(({catalog}) => !!catalog.filterPages[key]);
  // A link may lead to one of these choices: its path names it.
  const categoryUrl =
    params.fullSlug ?? (decodeValue(removeDomainName(params.referer)) || category?.full_slug);
  const mayHavePages = !!categoryId && !trademarkId && !slice && (!category || !!categoryUrl);
  const load = () => {
    if (mayHavePages && categoryUrl) {
      dispatch(catalogActions.filterPagesRequest({categoryUrl, itemListID: key, categoryId}));
    }
  };
  const loadFirst = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another category or place is the reason
  useEffect(() => loadFirst(), [categoryId, categoryUrl, trademarkId, slice, key]);
  return {load, isAwaited: mayHavePages && !arePagesKnown};
};

/** Ready choices of filters that the server has made for the category. */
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
      // The list no longer is the one that the link named.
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
