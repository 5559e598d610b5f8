import type {PageBlock} from 'App/api/records/catalogPage';
import {usePages} from 'App/components/itemList/usePages';
import {useArePricesKnown} from 'App/components/items/PricesAsTheyCame';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {type CatalogPage, catalogPageActions, selectCatalogPage} from 'App/store/catalogPages';
import {getSelectedCityId} from 'App/store/location';
import {toListQuestion} from 'App/store/pages';
import {selectBuyer, selectCurrencyName, selectIsPrivatePerson} from 'App/store/user';
import {useEffect} from 'react';
import {type Goods, withGoods} from './catalogBlocks';

/** All that the prices and offers of a page depend on. */
const useQuestion = ({kind, id}: CatalogPage) => {
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const buyer = useAppSelector(selectBuyer);
  const isPrivatePerson = useAppSelector(selectIsPrivatePerson);
  return toListQuestion({kind, id, cityId, currency, ...buyer, unchosen: isPrivatePerson});
};

const holdsGoods = ({type = ''}: PageBlock) => Constants.catalogBlocksWithProducts.includes(type);

/**
 * The page that the server composed for a category or a brand, with the goods of its blocks, in step with
 * the city, the currency and the user. What is on screen stays while something newer loads or fails.
 */
export const useCatalogPage = ({kind, id}: CatalogPage) => {
  const dispatch = useAppDispatch();
  const page: CatalogPage = {kind, id};
  const question = useQuestion(page);
  const {blocks, goods} = useAppSelector(state => selectCatalogPage(state, page));

  // Before anything is asked for: nobody waits for the answers to a page that isn't open.
  useEffect(() => {
    const opened: CatalogPage = {kind, id};
    dispatch(catalogPageActions.openCatalogPage(opened));
    return () => {
      dispatch(catalogPageActions.closeCatalogPage(opened));
    };
  }, [dispatch, kind, id]);

  const {items, failure, ...parts} = usePages(blocks, {
    question,
    load: part => dispatch(catalogPageActions.pageBlocksRequest({page, part, question})),
  });
  // Nearly all pages of brands have goods: they don't wait for the blocks.
  const needsGoods = kind === 'trademark' || !!items?.some(holdsGoods);
  const loadGoods = () => dispatch(catalogPageActions.pageGoodsRequest(page, question));
  useInStep(goods, question, loadGoods, needsGoods);

  const areGoodsOutdated = !!goods.data && goods.answered !== question;
  const arePricesKnown = useArePricesKnown(!areGoodsOutdated);
  const shownGoods: Goods = {
    byBlock: arePricesKnown ? goods.data : undefined,
    isLoading: !!goods.asked,
  };
  return {
    /** Undefined until there was an answer; empty where the server has composed nothing. */
    blocks: items?.map(block => (holdsGoods(block) ? withGoods(block, shownGoods) : block)),
    answered: parts.answered,
    begun: parts.begun,
    isOutdated: parts.isOutdated,
    areGoodsOutdated,
    isLoadingMore: parts.isLoadingMore,
    hasFailed: !!failure || !!goods.hasFailed,
    retry: () => {
      if (failure) {
        parts.retry();
      }
      if (goods.hasFailed) {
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
