import type {PageBlock} from 'App/api/records/catalogPage';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {useIsCurrencyKnown} from 'App/components/items/CurrencySignProvider';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {type CatalogPage, catalogPageActions, selectCatalogPage} from 'App/store/catalogPages';
import {getSelectedCityId} from 'App/store/location';
import {toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts, selectCurrencyName, selectIsPrivatePerson} from 'App/store/user';
import {useEffect} from 'react';
import {type LoadedItems, withItems} from './catalogBlocks';

/** Returns the query key of a page: everything that its prices and offers depend on. */
const useQueryKey = ({kind, id}: CatalogPage) => {
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  const isPrivatePerson = useAppSelector(selectIsPrivatePerson);
  return toQueryKey({kind, id, cityId, currency, ...buyerKey, refreshOn: isPrivatePerson});
};

const hasItems = ({type = ''}: PageBlock) => Constants.catalogBlocksWithProducts.includes(type);

/** Keeps the data of a page in the store while the component is mounted. */
const useOpenPage = ({kind, id}: CatalogPage) => {
  const dispatch = useAppDispatch();
  useEffect(() => {
    const opened: CatalogPage = {kind, id};
    dispatch(catalogPageActions.openCatalogPage(opened));
    return () => {
      dispatch(catalogPageActions.closeCatalogPage(opened));
    };
  }, [dispatch, kind, id]);
};

/** Loads the items of a page if any of its blocks shows items. */
const usePageItems = (page: CatalogPage, queryKey: string, blocks?: readonly PageBlock[]) => {
  const dispatch = useAppDispatch();
  // Almost every brand page has items, so load them together with the blocks.
  const areNeeded = page.kind === 'trademark' || !!blocks?.some(hasItems);
  const {data, isCurrent, isLoading, hasFailed, load} = useQuery(
    useAppSelector(state => selectCatalogPage(state, page).items),
    queryKey,
    () => dispatch(catalogPageActions.pageItemsRequest(page, queryKey)),
    areNeeded,
  );
  const isStale = !!data && !isCurrent;
  // Items from before this screen opened may have prices in another currency. Hide them until they
  // have reloaded.
  const isCurrencyKnown = useIsCurrencyKnown(!isStale);
  const items: LoadedItems = {byBlock: isCurrencyKnown ? data : undefined, isLoading};
  return {items, areNeeded, isStale, hasFailed, load};
};

/**
 * Loads the server-driven page of the catalogue tab, a category or a brand, and the items of its
 * blocks. Reloads both for another city, currency or user. The old content stays on screen until
 * the new content arrives, even if the request fails.
 */
export const useCatalogPage = ({kind, id}: CatalogPage) => {
  const dispatch = useAppDispatch();
  const page: CatalogPage = {kind, id};
  const queryKey = useQueryKey(page);
  // Open the page before the hooks below send requests, because responses for a closed page are
  // ignored.
  useOpenPage(page);
  const {
    items: blocks,
    failure,
    ...blockList
  } = usePagedList(
    useAppSelector(state => selectCatalogPage(state, page).blocks),
    {
      queryKey,
      load: part => dispatch(catalogPageActions.pageBlocksRequest({page, part, queryKey})),
    },
  );
  const pageItems = usePageItems(page, queryKey, blocks);
  return {
    /**
     * Undefined until the first response. Empty if the server has no page for the category or
     * brand.
     */
    blocks: blocks?.map(block => (hasItems(block) ? withItems(block, pageItems.items) : block)),
    loadedKey: blockList.loadedKey,
    scrollKey: blockList.scrollKey,
    isStale: blockList.isStale,
    areItemsStale: pageItems.isStale,
    isLoadingMore: blockList.isLoadingMore,
    hasFailed: !!failure || pageItems.hasFailed,
    retry: () => {
      if (failure) {
        blockList.retry();
      }
      if (pageItems.hasFailed) {
        pageItems.load();
      }
    },
    refresh: () => {
      blockList.refresh();
      if (pageItems.areNeeded) {
        pageItems.load();
      }
    },
    loadMore: blockList.loadMore,
  };
};
