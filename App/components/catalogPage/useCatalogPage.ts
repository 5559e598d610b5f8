import type {PageBlock} from 'App/api/records/trademark';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {type CatalogPage, catalogPageActions, selectCatalogPage} from 'App/store/catalogPages';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyName, selectIsPrivatePerson, selectUserID} from 'App/store/user';
import {useEffect} from 'react';
import {type Goods, withGoods} from './catalogBlocks';

/** All that the prices and offers of a page depend on. */
const useQuestion = ({kind, id}: CatalogPage) => {
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const userId = useAppSelector(selectUserID);
  const isPrivatePerson = useAppSelector(selectIsPrivatePerson);
  return JSON.stringify([kind, id, cityId, currency, userId, isPrivatePerson]);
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
  const {list = Constants.array as readonly PageBlock[]} = blocks;
  // Nearly all pages of brands have goods: they don't wait for the blocks.
  const needsGoods = kind === 'trademark' || list.some(holdsGoods);

  const load = (part: number) =>
    dispatch(catalogPageActions.pageBlocksRequest({page, part, question}));
  const loadGoods = () => dispatch(catalogPageActions.pageGoodsRequest(page, question));

  useEffect(() => {
    const opened: CatalogPage = {kind, id};
    dispatch(catalogPageActions.openCatalogPage(opened));
    return () => {
      dispatch(catalogPageActions.closeCatalogPage(opened));
    };
  }, [dispatch, kind, id]);

  useInStep(blocks, question, () => load(1));
  useInStep(goods, question, loadGoods, needsGoods);

  const shownGoods: Goods = {byBlock: goods.byBlock, isLoading: !!goods.asked};
  return {
    /** Undefined until there was an answer; empty where the server has composed nothing. */
    blocks: blocks.list?.map(block => (holdsGoods(block) ? withGoods(block, shownGoods) : block)),
    isLoadingMore: !!blocks.asked && blocks.part !== 1,
    hasFailed: !!blocks.hasFailed || !!goods.hasFailed,
    retry: () => {
      if (blocks.hasFailed) {
        load(blocks.part ?? 1);
      }
      if (goods.hasFailed) {
        loadGoods();
      }
    },
    refresh: () => {
      load(1);
      if (needsGoods) {
        loadGoods();
      }
    },
    loadMore: () => {
      if (blocks.nextPart && !blocks.asked && !blocks.hasFailed && blocks.answered === question) {
        load(blocks.nextPart);
      }
    },
  };
};
