import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {setDecimalPoint} from 'App/helpers/text/numbers';
import {getItemsProfileDeclension} from 'App/helpers/text/plurals';
import {cartActions, cartInfoSelector} from 'App/store/cart';
import {selectIsSumPending} from 'App/store/cart/sums';
import {selectCurrencyGrapheme} from 'App/store/user';

/** Number and total price of the selected items, as calculated by the server. */
export const useCartSum = () => {
  const dispatch = useAppDispatch();
  const isPending = useAppSelector(selectIsSumPending);
  // The sum arrives with the rows of the cart, so it stays stale if a page of rows fails to load.
  const hasFailed = useAppSelector(({cart}) => cart.isSumStale && cart.failedPage !== null);
  const {itemsCount, enoughItemsCount, cart_summary_blocks} = useAppSelector(cartInfoSelector);
  const sum = cart_summary_blocks?.cartTotalSum;
  const sign = useAppSelector(selectCurrencyGrapheme) ?? '';
  const getText = () => {
    if (isPending) {
      return hasFailed ? 'Не удалось узнать сумму' : 'Считаем сумму…';
    }
    // `enoughItemsCount` is the number of selected rows.
    return itemsCount
      ? `${getItemsProfileDeclension(enoughItemsCount ?? itemsCount)} на сумму ${setDecimalPoint(sum)}${sign}`
      : 'Товары не выбраны';
  };
  return {
    text: getText(),
    isCounting: isPending && !hasFailed,
    /** Whether there is something to order and its price is loaded. */
    isOrderable: !isPending && !!sum,
    hasFailed,
    reload: () => dispatch(cartActions.cartRequest({isChangeItems: true})),
  };
};
