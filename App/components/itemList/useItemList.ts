import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {FilterSelection, ListSource} from 'App/api/records/itemList';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {filterPageSelector, selectAppliedFilters} from 'App/store/catalog/filters';
import {selectGoodsPages} from 'App/store/catalog/itemLists';
import {selectIsSortAwaited, selectSort, selectSortName} from 'App/store/catalog/sorts';
import {getSelectedCityId} from 'App/store/location';
import {isOtherChoice, type Pages, toListQuestion} from 'App/store/pages';
import {selectBuyer, selectCurrencyName} from 'App/store/user';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useState} from 'react';
import {usePages} from './usePages';

type ListSettings = {
  /** Whose choice of sort the list follows, if it can be sorted: one of the constants' `sortType`. */
  sortType?: string;
  /** False while something that belongs to the question is still unknown. */
  isReady?: boolean;
  /** Changes when the server has other items in the list, though it is asked for the same. */
  revision?: number;
};

/** All that a list's answer depends on. */
const useQuestion = (
  listId: string,
  source: ListSource,
  {sortType = '', revision}: ListSettings,
  {answered}: Pages<unknown>,
) => {
  const selectedFilters: FilterSelection = useAppSelector(state =>
    selectAppliedFilters(state, listId),
  );
  const preferred = useAppSelector(state => selectGoodsPages(state, listId).preferred);
  const filterPageId = useAppSelector(state => filterPageSelector(state)[listId]?.id);
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const buyer = useAppSelector(selectBuyer);
  const toQuestion = (sort = '') =>
    toListQuestion({
      source,
      sort,
      // The items came with what the server prefers.
      selectedFilters: isEqual(selectedFilters, preferred) ? {} : selectedFilters,
      filterPageId,
      cityId,
      currency,
      ...buyer,
      unchosen: revision,
    });

  // The default too is asked for by its name, as soon as that is known: without one a server has an order of its own. Goods
  // that came before keep theirs until the buyer pulls them or chooses others: else they would change under his finger.
  const wanted = useAppSelector(state => selectSortName(state, sortType));
  const chosen = useAppSelector(state => selectSort(state, sortType)?.selected);
  const [isPulled, setIsPulled] = useState(false);
  const isSameChoice = !!answered && !isOtherChoice(answered, toQuestion());
  const isKept = !!wanted && !chosen && !isPulled && isSameChoice;
  const sort = isKept ? undefined : wanted;
  return {
    params: {...source, sort, selectedFilters},
    question: toQuestion(sort),
    renewSort: isKept ? () => setIsPulled(true) : undefined,
  };
};

/** A paged list of items that keeps in step with the source, the chosen filters and sort, the city, the currency and the user. */
export const useItemList = (listId: string, source: ListSource, settings: ListSettings = {}) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const goods = useAppSelector(state => selectGoodsPages(state, listId));
  const {sortType = '', isReady = true} = settings;
  const {params, question, renewSort} = useQuestion(listId, source, settings, goods);
  const isSortAwaited = useAppSelector(state => selectIsSortAwaited(state, sortType));
  const pages = usePages(goods, {
    question,
    isReady: isReady && !isSortAwaited,
    load: page =>
      dispatch(catalogActions.itemListRequest({...params, itemListID: listId, page, question})),
    onNextPage: page => IvuAnalytics.page(page, route),
  });
  return {
    ...pages,
    // Another order is another question, which is asked by itself.
    refresh: renewSort ?? pages.refresh,
    isLoading: pages.isLoading || isSortAwaited,
    listId,
    meta: goods.meta,
  };
};

export type ItemListData = ReturnType<typeof useItemList>;
