import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ItemList} from 'App/components/itemList/ItemList';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {Separator} from 'App/components/ui/layout/Separator';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getPurchaseTotal} from 'App/helpers/order/jpTexts';
import {formatRoubles} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {jpActions, selectPurchase, toSelectedIds} from 'App/store/jp';
import {toQueryKey} from 'App/store/pagedList';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';
import {ModalContent} from './ModalContent';
import {RequestRow} from './RequestRow';
import {Row} from './Row';

/** Paged list of the requests that the organiser has selected for the order. */
const useRequestsInOrder = () => {
  const dispatch = useAppDispatch();
  const purchase = useAppSelector(selectPurchase);
  const pages = useAppSelector(({jp}) => jp.requestsInOrder);
  // Pass the selected requests as `refreshOn`, so that the list keeps its place when the organiser
  // removes a request from it.
  const queryKey = toQueryKey({purchaseId: purchase?.id, refreshOn: toSelectedIds(purchase)});
  const load = (page: number) => {
    if (purchase) {
      dispatch(jpActions.getRequestsInOrderRequest({queryKey, purchaseId: purchase.id, page}));
    }
  };
  return usePagedList(pages, {
    queryKey,
    load,
    isReady: !!purchase,
    onNextPage: page => IvuAnalytics.page(page, getInstance()?.getCurrentRoute()),
  });
};

const Totals = () => {
  const purchase = useAppSelector(selectPurchase);
  const delivery = purchase?.jp_purchase_selected_delivery_sum ?? 0;
  return (
    <>
      <View style={styles.totals}>
        <ModalContent isOpen />
        <Row
          title="Стоимость товаров"
          value={formatRoubles(purchase?.jp_purchase_selected_subtotal ?? 0)}
        />
        {delivery > 0 && <Row title="Доставка" value={formatRoubles(delivery)} />}
        <Row
          title="Вы заработаете"
          value={formatRoubles(purchase?.jp_purchase_selected_markup ?? 0)}
        />
        <Row
          title="Итого"
          style={Fonts.type.bold16}
          value={formatRoubles(getPurchaseTotal(purchase))}
        />
      </View>
      <Separator />
    </>
  );
};

/** Content of a sheet with the requests that the organiser has selected, and their total. */
export const PurchaseOrder = () => {
  const dispatch = useAppDispatch();
  const list = useRequestsInOrder();
  const hide = () => dispatch(stuffActions.hideSwipeModal());
  return (
    <View style={ApplicationStyles.flex}>
      <ItemList
        list={list}
        header={<Totals />}
        renderItem={request => <RequestRow item={request} onPressRequest={hide} />}
        renderScroll={SheetScrollView}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  totals: {gap: 12, padding: LAYOUT_INDENT, paddingTop: 8},
});
