import {logEvent} from 'App/analytics/logEvent';
import type {Item} from 'App/api/records/item';
import type {WishCollection} from 'App/api/records/wish';
import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {Search} from 'App/components/icons';
import {More} from 'App/components/icons/actions';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {ItemListSearchBar} from 'App/components/search/ItemListSearchBar';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Separator} from 'App/components/ui/layout/Separator';
import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {useWishCollections} from 'App/components/wish/useWishCollections';
import {WishActionBar} from 'App/components/wish/WishActionBar';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import {type ListRef, useTopOnTabPress} from 'App/helpers/hooks/useTopOnTabPress';
import {setSubtitle} from 'App/helpers/text/plurals';
import {WishListNavBar} from 'App/navigation/bars/WishListNavBar';
import type {HeaderParams} from 'App/navigation/header/NavBar';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectAppliedFilters} from 'App/store/catalog/filters';
import {useEffect, useEffectEvent, useRef} from 'react';
import {useWishActions} from './useWishActions';
import {useWishList} from './useWishList';
import {useWishMenus} from './useWishMenus';
import {useWishSearch} from './useWishSearch';
import {useWishSelection} from './useWishSelection';
import {CollectionInfo, OwnLists} from './WishListHeader';
import {WishRecommendations} from './WishRecommendations';

/** Lists with at most this many items need no filters and no sorting. */
const FEW = 3;

const openAnalogues = ({id, sid}: Item) =>
  getInstance()?.push('OtherItemList', {
    title: 'Аналоги',
    listType: 'similar',
    itemId: id,
    itemSid: sid,
    rsID: 'wishlist_analogues',
  });

/** Calls `refresh` when the user presses the tab that is already open. */
const useTabRefresh = (navigation: ScreenProps<'WishList'>['navigation'], refresh: () => void) => {
  const run = useEffectEvent(refresh);
  useEffect(() => navigation.setParams({refresh: () => run()}), [navigation]);
};

/**
 * If a link to all favourites (`popToTop`) has opened the screen, calls `finish` to end the
 * previous search and selection.
 */
const useFreshVisit = ({navigation, route}: ScreenProps<'WishList'>, finish: () => void) => {
  const {popToTop} = route.params;
  const run = useEffectEvent(finish);
  useEffect(() => {
    if (popToTop) {
      run();
      navigation.setParams({popToTop: undefined});
    }
  }, [navigation, popToTop]);
};

type HeaderOptions = {
  isCollection: boolean;
  isEmpty: boolean;
  count: number;
  selection: ReturnType<typeof useWishSelection>;
  onSearch: () => void;
  onMenu: () => void;
};

const getHeader = ({
  isCollection,
  isEmpty,
  count,
  selection,
  onSearch,
  onMenu,
}: HeaderOptions): HeaderParams => {
  const title = isCollection ? undefined : 'Избранное';
  const searchButton = {Icon: Search, label: 'Поиск', onPress: onSearch};
  if (selection.isOn) {
    return {
      title,
      subtitle: `Выбрано: ${selection.marked.length}`,
      headerLeftText: 'Отмена',
      onBack: selection.end,
      hideBottomBorder: isCollection,
      data: [searchButton],
    };
  }
  const menuButton = {Icon: More, label: 'Меню', iconParams: {isVertical: true}, onPress: onMenu};
  // An empty collection can still be renamed or deleted in the menu.
  const buttonsIfEmpty = isCollection ? [menuButton] : [];
  return {
    title,
    subtitle: isCollection ? undefined : setSubtitle(null, count),
    hideLeftButtons: !isCollection,
    hideBottomBorder: isCollection,
    data: isEmpty ? buttonsIfEmpty : [searchButton, menuButton],
  };
};

type WishSearchBarProps = {
  search: ReturnType<typeof useWishSearch>;
  count: number;
  isLoading: boolean;
};

/** Replaces the header while the user searches the list. */
const WishSearchBar = ({search, count, isLoading}: WishSearchBarProps) => (
  <>
    <ItemListSearchBar
      query={search.text}
      placeholder="Найдите нужное"
      totalCount={count}
      fetching={isLoading}
      onChangeText={search.change}
      onSubmit={search.submit}
      onBlurInput={() => !search.text && search.close()}
      onPressArrowLeft={search.close}
      onPressCancel={search.close}
      withoutDismissKeyboard
    />
    <Separator />
  </>
);

/** Returns the collection that the route names. Undefined on the page with all favourites. */
const getOpenCollection = (
  {collectionId, collectionName}: ScreenProps<'WishList'>['route']['params'],
  count: number,
  loadedCollections: readonly WishCollection[] = [],
): WishCollection | undefined => {
  if (!collectionId) {
    return undefined;
  }
  // The open collection may be missing from the loaded ones, so its name also comes from the route.
  const fromRoute = {id: collectionId, name: collectionName, items_count: count};
  return {...fromRoute, ...loadedCollections.find(({id}) => id === collectionId)};
};

/**
 * Favourites of a signed-in user, or one of their own collections if the route has a
 * `collectionId`. The user can search and filter the list. They can also select items to buy them,
 * remove them or add them to a collection.
 */
export const WishList = (props: ScreenProps<'WishList'>) => {
  const {navigation, route} = props;
  const {collectionId} = route.params;
  const dispatch = useAppDispatch();
  const collections = useWishCollections();
  const search = useWishSearch();
  const {list, isSearchResult, count, selectHasItem} = useWishList(collectionId, search.query);
  const {listId, items = [], meta} = list;
  const hasFilters = useAppSelector(
    state => Object.keys(selectAppliedFilters(state, listId)).length > 0,
  );
  const selection = useWishSelection(selectHasItem);
  const changes = useWishActions(props);
  /** Ends the selection and the search, for example after the selected items were moved. */
  const finish = () => {
    selection.end();
    search.close();
  };
  useFreshVisit(props, finish);
  const collection = getOpenCollection(route.params, count, collections.items);
  const menus = useWishMenus({navigation, route, selection, changes, collection, finish});
  const endSearch = search.isOpen ? search.close : undefined;
  useHardwareBack(selection.isOn ? selection.end : endSearch);

  const listRef: ListRef = useRef(null);
  useTopOnTabPress(listRef);
  const resetFilters = () => dispatch(catalogActions.applyFilters({}, listId));
  const refresh = () => {
    list.refresh();
    collections.refresh();
  };
  useTabRefresh(navigation, () => {
    if (search.isOpen) {
      search.close();
    } else {
      resetFilters();
      refresh();
    }
  });

  const isEmpty = list.isLoaded && !items.length && !hasFilters && !isSearchResult;
  const header = getHeader({
    isCollection: !!collectionId,
    isEmpty,
    count,
    selection,
    onSearch: search.open,
    onMenu: menus.openListMenu,
  });

  const renderEmpty = () => {
    if (isSearchResult) {
      return <EmptyData type="emtpyWishNotFound" onPress={search.close} />;
    }
    if (hasFilters) {
      return <EmptyData type="emptyItemsWithFiltersWish" onSubmit={resetFilters} />;
    }
    return <EmptyData type={collectionId ? 'wishCollections' : 'wish'} testID="emptyWish" />;
  };

  const {currentPage = 1, pageCount = 1} = meta ?? {};
  const isWholeListLoaded = currentPage >= pageCount;
  const recommendations =
    isWholeListLoaded && !selection.isOn ? (
      <WishRecommendations isListLong={pageCount > 1} />
    ) : null;
  const canFilter = items.length > FEW || hasFilters;
  return (
    <PressOriginProvider wishList={{collectionId}}>
      {search.isOpen ? (
        <WishSearchBar search={search} count={count} isLoading={list.isLoading} />
      ) : (
        <WishListNavBar navigation={navigation} route={{name: route.name, params: header}} />
      )}
      <PureItemList
        // Scroll to the top when another list opens.
        key={listId}
        list={{...list, refresh}}
        listRef={listRef}
        customListType="cards"
        isWishList
        selection={selection.selection}
        onLongPress={() => {
          selection.begin();
          logEvent('handleLongPressInWishList', {external: {}});
        }}
        onShowModalPicker={menus.openItemMenu}
        onPressAnalogs={openAnalogues}
        loader={
          // Only the page with all favourites starts with collections, so its first load has its
          // own skeleton.
          collectionId || list.isLoaded ? undefined : (
            <SkeletonLoader screen={skeletonLayouts.wish} />
          )
        }
        header={
          collection ? (
            <CollectionInfo name={collection.name} count={list.isLoaded ? count : undefined} />
          ) : (
            <OwnLists
              collections={collections}
              hasItems={items.length > 0}
              disabled={selection.isOn}
              onPressCollection={menus.openCollection}
              onPressCreate={menus.createCollection}
            />
          )
        }
        stickyHeader={
          canFilter && !selection.isOn ? (
            <FilterAndSortBar
              sortType={Constants.sortType.wish}
              listId={listId}
              hasTopLine={!!collectionId}
              isHideListType
            />
          ) : null
        }
        footer={recommendations}
        empty={
          <>
            {renderEmpty()}
            {recommendations}
          </>
        }
        testID="wishList"
      />
      {selection.isOn && (
        <WishActionBar
          disabled={!selection.marked.length}
          isBusy={changes.isBusy}
          onRemove={menus.removeMarked}
          onBuy={menus.buyMarked}
          onAddToCollection={menus.addMarkedToCollection}
        />
      )}
    </PressOriginProvider>
  );
};
