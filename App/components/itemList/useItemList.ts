import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {FilterSelection, ItemListRequestParams} from 'App/api/records/itemList';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {catalogActions} from 'App/store/catalog';
import {filterPageSelector, getSelectedFiltersItemList} from 'App/store/catalog/filters';
import {itemListSelector, listStateSelector, metaSelector} from 'App/store/catalog/itemLists';
import {selectSort, selectSortName} from 'App/store/catalog/sorts';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName, selectUserID} from 'App/store/user';
import {useEffect, useEffectEvent} from 'react';

/** Where a list's items come from: a category, a brand, a query … */
export type ListSource = Omit<
  ItemListRequestParams,
  'itemListID' | 'page' | 'sort' | 'selectedFilters' | 'filterPage' | 'settlementId' | 'currency'
>;

type ListSettings = {
  /** Whose choice of sort the list follows, if it can be sorted: one of the constants' `sortType`. */
  sortType?: string;
  /** False while something that belongs to the question is still unknown. */
  isReady?: boolean;
};

/** All that a list's answer depends on. */
const useQuestion = (listId: string, source: ListSource, sortType = '') => {
  const sort = useAppSelector(state => selectSortName(state, sortType));
  // The default is what the server does anyway: that its name arrives later changes nothing.
  const chosenSort = useAppSelector(state => selectSort(state, sortType)?.selected);
  const selectedFilters: FilterSelection = useAppSelector(state =>
    getSelectedFiltersItemList(state, listId),
  );
  const filterPageId = useAppSelector(state => filterPageSelector(state)[listId]?.id);
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const userId = useAppSelector(selectUserID);
  return {
    params: {...source, sort, selectedFilters},
    question: JSON.stringify([
      {...source, sort: chosenSort, selectedFilters},
      filterPageId,
      cityId,
      currency,
      userId,
    ]),
  };
};

/**
 * A paged list of items that keeps in step with what it is asked for: the source, the chosen filters and
 * sort, the city, the currency and the user. What changes while the screen is out of sight is asked for when
 * it is back; until the answer comes, and when it fails, the items on screen stay.
 */
export const useItemList = (
  listId: string,
  source: ListSource,
  {sortType, isReady = true}: ListSettings = {},
) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const isInSight = useIsScreenInSight();
  const items = useAppSelector(state => itemListSelector(state, listId));
  const meta = useAppSelector(state => metaSelector(state, listId));
  const {asked, answered, failure} = useAppSelector(state => listStateSelector(state, listId));
  const {params, question} = useQuestion(listId, source, sortType);
  const {currentPage = 0, pageCount = 0} = meta ?? {};

  const load = (page: number) => {
    dispatch(catalogActions.itemListRequest({...params, itemListID: listId, page, question}));
  };

  const isCurrent = (asked?.question ?? answered) === question;
  const keepInStep = useEffectEvent(() => {
    if (!isCurrent) {
      load(1);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a failed question is asked again by a retry, not by itself
  useEffect(() => {
    if (isInSight && isReady) {
      keepInStep();
    }
  }, [isInSight, isReady, question]);

  const retry = () => load(failure?.page ?? 1);

  return {
    listId,
    /** Changes with all that the items depend on. */
    question,
    items,
    meta,
    failure,
    /** The items answer an earlier question: others are about to take their place. */
    isOutdated: !!items && answered !== question,
    /** False until there was an answer: whether the list is empty isn't known. */
    isAnswered: answered !== undefined,
    isLoading: !!asked,
    isLoadingMore: !!asked && asked.page > 1,
    refresh: () => load(1),
    retry,
    loadMore: () => {
      if (!asked && !failure && answered === question && currentPage < pageCount) {
        load(currentPage + 1);
        IvuAnalytics.page(currentPage + 1, route);
      }
    },
  };
};

export type ItemListData = ReturnType<typeof useItemList>;
