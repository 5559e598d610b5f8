import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {CartItem} from 'App/api/records/cart';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {getDialogAction} from 'App/platform/dialogs';
import {cartActions} from 'App/store/cart';
import {wishActions} from 'App/store/wish';

/** Names of the list of similar items in analytics, keyed by the screen that opens the list. */
const ANALOGUES_IDS: Record<string, string> = {
  Cart: 'cart_analogues',
  ComparisonItems: 'compare_analogues',
};

export const useCartItemActions = (item: CartItem) => {
  const dispatch = useAppDispatch();
  const push = usePushOnce();
  const {route} = usePressOrigin();
  const {id: itemId, sid: itemSid} = item;

  const remove = () => dispatch(cartActions.cartRemoveItemRequest({item}));
  return {
    showAnalogues: () =>
      push('OtherItemList', {
        title: 'Аналоги',
        itemId,
        itemSid,
        listType: 'similar',
        rsID: ANALOGUES_IDS[route?.name ?? ''],
      }),
    showAccessories: () => {
      push('OtherItemList', {
        title: 'С этим товаром берут',
        itemId,
        itemSid,
        listType: 'accessories',
      });
      IvuAnalytics.accessories('click', undefined, 'cart');
    },
    toggleWish: (isWished: boolean) =>
      dispatch(wishActions.addOrRemoveItemRequest({item, isWished})),
    remove,
    askToRemove: () =>
      getDialogAction('', 'Вы точно хотите удалить товар из корзины?', [
        {text: 'Удалить', style: 'destructive', onPress: remove},
        {text: 'Оставить', style: 'cancel'},
      ]),
  };
};
