import type {CartItem} from 'App/api/records/cart';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {openCart} from 'App/navigation/openCart';
import {cartActions} from 'App/store/cart';
import {getSelectedCityId} from 'App/store/location';
import {type PagedList, toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts, selectCurrencyName} from 'App/store/user';
import {useEffect, useEffectEvent, useState} from 'react';

const NOT_LOADED: PagedList<CartItem> = {};

/** The server answers to changes of the cart with what the notice on screen needs. */
const useCurrentNotice = (noticeType: string) => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (isFocused) {
      dispatch(cartActions.setCurrentNoticeType(noticeType));
      return () => void dispatch(cartActions.setCurrentNoticeType(null));
    }
  }, [dispatch, isFocused, noticeType]);
};

/** The rows of the cart that a notice is about, page after page. Without any the buyer is back in the cart. */
export const useNoticeItems = (listId: string, noticeType: string) => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({cart}) => cart.noticeItems[noticeType]) ?? NOT_LOADED;
  const removedRows = useAppSelector(({cart}) => cart.removedRows);
  const currency = useAppSelector(selectCurrencyName);
  const cityId = useAppSelector(getSelectedCityId);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  const queryKey = toQueryKey({listId, currency, cityId, ...buyerKey});
  useCurrentNotice(noticeType);
  const list = usePagedList(pages, {
    queryKey,
    load: page => dispatch(cartActions.cartNoticeItemsRequest({noticeType, page, queryKey})),
  });
  useEffect(
    () => () => void dispatch(cartActions.clearRestrictedItemsList(noticeType)),
    [dispatch, noticeType],
  );

  const {items, meta} = pages;
  const isFocused = useIsScreenFocused();
  const [hadItems, setHadItems] = useState(false);
  if (items?.length && !hadItems) {
    setHadItems(true);
  }
  const isEmptied = hadItems && isFocused && items?.length === 0;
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
