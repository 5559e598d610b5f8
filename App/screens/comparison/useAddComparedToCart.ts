import type {Item} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {triggerHaptic} from 'App/platform/haptics';
import {cartActions} from 'App/store/cart';
import {selectCartQty, selectItemStatus} from 'App/store/itemStatus';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';

/**
 * Returns a function that adds a compared item to the cart, or increases its quantity there. Shows
 * a message once the server has confirmed the change.
 */
export const useAddComparedToCart = () => {
  const {dispatch, getState} = useAppStore();
  return (item: Item, position: number) => {
    const state = getState();
    if (selectIsOffline(state)) {
      dispatch(showOffline());
      return;
    }
    triggerHaptic(Constants.hapticTriggerType);
    const qty = selectCartQty(state, item.id) + (selectItemStatus(state, item.id).min_qty || 1);
    const showMessage = () =>
      dispatch(
        stuffActions.showToastMessage({
          toastType: Constants.toastType.success,
          text: 'Товар добавлен в корзину.',
          params: {
            action: {title: 'Перейти', handlePress: () => getInstance()?.navigate('Cart')},
          },
        }),
      );
    dispatch(cartActions.cartUpdateItemRequest({item, qty, position, onSuccess: showMessage}));
  };
};
