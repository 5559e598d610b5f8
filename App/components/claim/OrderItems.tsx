/*
 * Lists the items of one order inside a sheet, as rows that can be neither pressed nor selected.
 * Loaded pages come from the store by order id, and `useFreshPagedList` decides when to request
 * more or refresh them.
 */
import {ItemList} from 'App/components/itemList/ItemList';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {claimActions, selectOrderItems} from 'App/store/claim';
import {toClaimQueryKey} from 'App/store/claim/state';
import type {SheetParams} from 'App/store/sheets';
import {ItemBaseInfoView} from './ItemBaseInfoView';
import {useFreshPagedList} from './useFreshPagedList';

export const OrderItems = ({orderId}: SheetParams['OrderItems']) => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(state => selectOrderItems(state, orderId));
  // The list supplies the page number, and the order id comes from the sheet's params.
  const load = (page: number) => dispatch(claimActions.getOrderItemsRequest({orderId, page}));
  const list = useFreshPagedList(pages, {queryKey: toClaimQueryKey(), load});
  return (
    <ItemList
      list={list}
      renderItem={item => <ItemBaseInfoView item={item} testID={item.id} />}
      renderScroll={SheetScrollView}
      loader="spinner"
      testID="claimOrderItemsScrollView"
    />
  );
};
