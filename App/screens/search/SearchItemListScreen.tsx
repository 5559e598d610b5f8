import type {CategoryChip} from 'App/api/records/itemList';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {useClearListOnUnmount} from 'App/components/itemList/useClearListOnUnmount';
import {useItemList} from 'App/components/itemList/useItemList';
import {useRedirect} from 'App/components/itemList/useRedirect';
import {SearchListHeader} from 'App/components/search/SearchListHeader';
import {SearchStickyHeader} from 'App/components/search/SearchStickyHeader';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useDocumentTitle} from 'App/helpers/hooks/useDocumentTitle';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {toList} from 'App/helpers/server/coerce';
import type {ScreenProps} from 'App/navigation/screen';
import {useRouteFilters} from 'App/screens/catalog/useRouteFilters';
import {catalogActions} from 'App/store/catalog';
import {
  selectAppliedFilters,
  selectHasDefaultFilters,
  selectOrderedFilters,
} from 'App/store/catalog/filters';
import {toSearchListId} from 'App/store/catalog/itemLists';
import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {useEffect, useRef, useState} from 'react';
import {NothingFound} from './NothingFound';
import {useResultsHeader} from './useResultsHeader';

const {search} = Constants.sortType;
const CATEGORY = 'category_tree';

const getChosenCategory = (state: RootState, listId: string) => {
  const chosen = selectAppliedFilters(state, listId)[CATEGORY];
  return [chosen].flat().at(-1) as number | string | undefined;
};

const useCategoryTree = (listId: string) => {
  const filters = useAppSelector(state => selectOrderedFilters(state, listId));
  const {values, parents} = filters.find(({key}) => key === CATEGORY) ?? {};
  return [...toList(parents), ...toList(values)];
};

/**
 * Returns the name of the selected category, and whether the user has selected it with a chip. The
 * name comes from the list's filters or from the chip.
 */
const useChosenCategory = (listId: string, chip?: CategoryChip) => {
  const id = useAppSelector(state => getChosenCategory(state, listId));
  const categories = useCategoryTree(listId);
  if (id === undefined) {
    return {isChip: false};
  }
  const isChosen = (category: {id?: number | string}) => String(category.id) === String(id);
  const chosenChip = chip && isChosen(chip) ? chip : undefined;
  const category = categories.find(isChosen) ?? chosenChip;
  return {name: category?.name, isChip: !!chosenChip};
};

/** Clears the filters when the city changes, because they may match nothing in the new city. */
const useClearFiltersInNewCity = (listId: string) => {
  const {dispatch, getState} = useAppStore();
  const cityId = useAppSelector(getSelectedCityId);
  const lastCityId = useRef(cityId);
  useEffect(() => {
    const hasMoved = lastCityId.current !== undefined && lastCityId.current !== cityId;
    lastCityId.current = cityId;
    if (hasMoved && Object.keys(selectAppliedFilters(getState(), listId)).length) {
      dispatch(catalogActions.applyFilters(undefined, listId));
    }
  }, [dispatch, getState, cityId, listId]);
};

/**
 * Loads the items that match the query. `isChip` says whether the user has selected a category with
 * a chip.
 */
const useFoundItems = (
  props: ScreenProps<'SearchItemList'>,
  {listId, isChip}: {listId: string; isChip: boolean},
) => {
  const {q, isOpenedFromLink} = props.route.params;
  const hasDefaultFilters = useAppSelector(state => selectHasDefaultFilters(state, listId));
  // Let the server select the category that fits best, unless the user or a link has selected
  // filters.
  const isPreferredCategory = hasDefaultFilters && !isOpenedFromLink;
  useClearFiltersInNewCity(listId);
  const isReady = useRouteFilters(props, search, listId);
  const source = {
    q,
    isPreferredCategory: isPreferredCategory || undefined,
    isChips: isChip || undefined,
  };
  const list = useItemList(listId, source, {sortType: search, isReady});
  useClearListOnUnmount(listId);
  return list;
};

/**
 * Puts the query back into the search field when the results are focused, because the user may have
 * typed something else in the meantime.
 */
const useQueryInSearchField = (q: string) => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (isFocused) {
      dispatch(catalogActions.setSearchQuery(q));
    }
  }, [dispatch, isFocused, q]);
};

const Results = (props: ScreenProps<'SearchItemList'>) => {
  const {navigation, route} = props;
  const {q, chipId} = route.params;
  const listId = toSearchListId(route.key, q);
  const dispatch = useAppDispatch();
  const [chip, setChip] = useState<CategoryChip | undefined>(chipId ? {id: chipId} : undefined);
  const category = useChosenCategory(listId, chip);
  const selectedFilters = useAppSelector(state => selectAppliedFilters(state, listId));
  const list = useFoundItems(props, {listId, isChip: category.isChip});
  useDocumentTitle(q);

  const applyFilters = (filters: typeof selectedFilters) =>
    dispatch(catalogActions.applyFilters(filters, listId));
  const selectCategory = (pressed: CategoryChip) => {
    setChip(pressed);
    navigation.setParams({chipId: pressed.id});
    applyFilters({...selectedFilters, [CATEGORY]: [pressed.id]});
  };
  const leaveCategory = () => {
    navigation.setParams({chipId: undefined});
    dispatch(catalogActions.clearFiltersItemList(listId, CATEGORY));
  };
  useResultsHeader(props, {listId, leaveCategory: category.isChip ? leaveCategory : undefined});

  // Reset the sort order for the next search.
  useEffect(() => () => void dispatch(catalogActions.setSort(undefined, search)), [dispatch]);
  useQueryInSearchField(q);
  useRedirect(listId, navigation);

  const hasFilters = Object.keys(selectedFilters).length > 0;
  const isEmpty = !!list.items && !list.items.length && !list.isStale;
  const isQueryRejected = !!list.failure?.errors?.q;
  if ((isEmpty && !hasFilters) || isQueryRejected) {
    return (
      <Page>
        <NothingFound q={q} listId={listId} />
      </Page>
    );
  }
  return (
    <Page>
      <PureItemList
        list={list}
        shouldShowActions
        header={
          <SearchListHeader
            itemListID={listId}
            query={q}
            selectedFilterName={category.name}
            onClearFilters={leaveCategory}
            onPressChips={selectCategory}
          />
        }
        stickyHeader={<SearchStickyHeader itemListID={listId} />}
        empty={<EmptyData type="emptyItemsWithThisFilters" onSubmit={() => applyFilters({})} />}
        testID="searchScreenFlatList"
      />
    </Page>
  );
};

/**
 * Search results. The `key` resets the whole state for each search, even if the query is the same.
 */
const SearchItemListScreen = (props: ScreenProps<'SearchItemList'>) => {
  const {q, searchedAt} = props.route.params;
  return <Results key={`${q} ${searchedAt}`} {...props} />;
};

export default SearchItemListScreen;
