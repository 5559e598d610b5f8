import type {PageBlock} from 'App/api/records/catalogPage';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {useIsCurrencyKnown} from 'App/components/items/CurrencySignProvider';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {type CatalogPage, catalogPageActions, selectCatalogPage} from 'App/store/catalogPages';
import {getSelectedCityId} from 'App/store/location';
import {toQueryKey} from 'App/store/pagedList';
import {hasFailedFor} from 'App/store/query';
import {selectBuyerKeyParts, selectCurrencyName, selectIsPrivatePerson} from 'App/store/user';
import {useEffect} from 'react';
import {type Goods, withGoods} from './catalogBlocks';

/** All that the prices and offers of a page depend on. */
const useQueryKey = ({kind, id}: CatalogPage) => {
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  const isPrivatePerson = useAppSelector(selectIsPrivatePerson);
  return toQueryKey({kind, id, cityId, currency, ...buyerKey, unchosen: isPrivatePerson});
};

const holdsGoods = ({type = ''}: PageBlock) => Constants.catalogBlocksWithProducts.includes(type);

/**
 * The page that the server composed for a category or a brand, with the goods of its blocks, in step with
 * the city, the currency and the user. What is on screen stays while something newer loads or fails.
 */
export const useCatalogPage = ({kind, id}: CatalogPage) => {
  const dispatch = useAppDispatch();
  const page: CatalogPage = {kind, id};
  const queryKey = useQueryKey(page);
  const {blocks, goods} = useAppSelector(state => selectCatalogPage(state, page));

  // Before anything is asked for: nobody waits for the answers to a page that isn't open.
  useEffect(() => {
    const opened: CatalogPage = {kind, id};
    dispatch(catalogPageActions.openCatalogPage(opened));
    return () => {
      dispatch(catalogPageActions.closeCatalogPage(opened));
    };
  }, [dispatch, kind, id]);

  const {items, failure, ...parts} = usePagedList(blocks, {
    queryKey,
    load: part => dispatch(catalogPageActions.pageBlocksRequest({page, part, queryKey})),
  });
  // Nearly all pages of brands have goods: they don't wait for the blocks.
  const needsGoods = kind === 'trademark' || !!items?.some(holdsGoods);
  const loadGoods = () => dispatch(catalogPageActions.pageGoodsRequest(page, queryKey));
  useQueryLoader(goods, queryKey, loadGoods, needsGoods);

  const haveGoodsFailed = hasFailedFor(goods, queryKey);
  const areGoodsStale = !!goods.data && goods.loadedKey !== queryKey;
  const isCurrencyKnown = useIsCurrencyKnown(!areGoodsStale);
  const shownGoods: Goods = {
    byBlock: isCurrencyKnown ? goods.data : undefined,
    isLoading: !!goods.pendingKey,
  };
  return {
    /** Undefined until there was an answer; empty where the server has composed nothing. */
    blocks: items?.map(block => (holdsGoods(block) ? withGoods(block, shownGoods) : block)),
    loadedKey: parts.loadedKey,
    scrollKey: parts.scrollKey,
    isStale: parts.isStale,
    areGoodsStale,
    isLoadingMore: parts.isLoadingMore,
    hasFailed: !!failure || haveGoodsFailed,
    retry: () => {
      if (failure) {
        parts.retry();
      }
      if (haveGoodsFailed) {
        loadGoods();
      }
    },
    refresh: () => {
      parts.refresh();
      if (needsGoods) {
        loadGoods();
      }
    },
    loadMore: parts.loadMore,
  };
};
