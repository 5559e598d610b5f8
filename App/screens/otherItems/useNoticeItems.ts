import type {CartItem} from 'App/api/records/cart';
import {usePages} from 'App/components/itemList/usePages';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {openCart} from 'App/navigation/openCart';
import {cartActions} from 'App/store/cart';
import {getSelectedCityId} from 'App/store/location';
import {type Pages, toListQuestion} from 'App/store/pages';
import {selectBuyer, selectCurrencyName} from 'App/store/user';
import {useEffect, useEffectEvent, useState} from 'react';

const NOT_LOADED: Pages<CartItem> = {};

/** The server answers to changes of the cart with what the notice on screen needs. */
const useCurrentNotice = (noticeType: string) => {
  const dispatch = useAppDispatch();
  const isInSight = useIsScreenInSight();
  useEffect(() => {
    if (isInSight) {
      dispatch(cartActions.setCurrentNoticeType(noticeType));
      return () => void dispatch(cartActions.setCurrentNoticeType(null));
    }
  }, [dispatch, isInSight, noticeType]);
};

/** The rows of the cart that a notice is about, page after page. Without any the buyer is back in the cart. */
export const useNoticeItems = (listId: string, noticeType: string) => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({cart}) => cart.noticeItems[noticeType]) ?? NOT_LOADED;
  const removedRows = useAppSelector(({cart}) => cart.removedRows);
  const currency = useAppSelector(selectCurrencyName);
  const cityId = useAppSelector(getSelectedCityId);
  const buyer = useAppSelector(selectBuyer);
  const question = toListQuestion({listId, currency, cityId, ...buyer});
  useCurrentNotice(noticeType);
  const list = usePages(pages, {
    question,
    load: page => dispatch(cartActions.cartNoticeItemsRequest({noticeType, page, question})),
  });
  useEffect(
    () => () => void dispatch(cartActions.clearRestrictedItemsList(noticeType)),
    [dispatch, noticeType],
  );

  const {items, meta} = pages;
  const isInSight = useIsScreenInSight();
  const [hadItems, setHadItems] = useState(false);
  if (items?.length && !hadItems) {
    setHadItems(true);
  }
  const isEmptied = hadItems && isInSight && items?.length === 0;
  const goOn = useEffectEvent(() => {
    if (meta?.totalCount) {
      list.loadMore();
    } else {
      dispatch(cartActions.getCartNoticesRequest());
      openCart();
    }
  });
  useEffect(() => {
    if (isEmptied) {
      goOn();
    }
  }, [isEmptied]);

  return {...list, items: items?.filter(row => removedRows.every(({id}) => id !== row.id))};
};
