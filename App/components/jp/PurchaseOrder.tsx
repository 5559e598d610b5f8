import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ItemList} from 'App/components/itemList/ItemList';
import {usePages} from 'App/components/itemList/usePages';
import {Separator} from 'App/components/ui/layout/Separator';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getPurchaseTotal} from 'App/helpers/order/jpTexts';
import {writeRoubles} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {jpActions, selectPurchase, toSelectedIds} from 'App/store/jp';
import {toListQuestion} from 'App/store/pages';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';
import {ModalContent} from './ModalContent';
import {RequestRow} from './RequestRow';
import {Row} from './Row';

const useRequestsInOrder = () => {
  const dispatch = useAppDispatch();
  const purchase = useAppSelector(selectPurchase);
  const pages = useAppSelector(({jp}) => jp.requestsInOrder);
  // They are chosen on another page: here it only means that the list comes anew.
  const question = toListQuestion({purchaseId: purchase?.id, unchosen: toSelectedIds(purchase)});
  const load = (page: number) => {
    if (purchase) {
      dispatch(jpActions.getRequestsInOrderRequest({question, purchaseId: purchase.id, page}));
    }
  };
  return usePages(pages, {
    question,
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
          value={writeRoubles(purchase?.jp_purchase_selected_subtotal ?? 0)}
        />
        {delivery > 0 && <Row title="Доставка" value={writeRoubles(delivery)} />}
        <Row
          title="Вы заработаете"
          value={writeRoubles(purchase?.jp_purchase_selected_markup ?? 0)}
        />
        <Row
          title="Итого"
          style={Fonts.type.bold16}
          value={writeRoubles(getPurchaseTotal(purchase))}
        />
      </View>
      <Separator />
    </>
  );
};

/** The content of a sheet: the requests that the organiser has chosen, and what they come to. */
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
