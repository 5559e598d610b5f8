import type {CartItem} from 'App/api/records/cart';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useOnEmptied} from 'App/helpers/hooks/useOnEmptied';
import {openCart} from 'App/navigation/openCart';
import {cartActions} from 'App/store/cart';
import {getSelectedCityId} from 'App/store/location';
import {type PagedList, toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts, selectCurrencyName} from 'App/store/user';
import {useEffect} from 'react';

const NOT_LOADED: PagedList<CartItem> = {};

/**
 * Stores which notice is visible. Requests that change a quantity send it, and the response then
 * includes the data for the notice.
 */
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

/**
 * Loads the cart items that a notice is about, page by page. If the user removes all loaded items,
 * loads the next page, or returns to the cart if there are no more.
 */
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
  useOnEmptied(items?.length, isFocused, () => {
    const hasMore = !!meta?.totalCount;
    if (hasMore) {
      list.loadMore();
    } else {
      dispatch(cartActions.getCartNoticesRequest());
      openCart();
    }
  });

  const isRemoved = (item: CartItem) => removedRows.some(({id}) => id === item.id);
  return {...list, items: items?.filter(item => !isRemoved(item))};
};
