import {TimeDelay} from 'App/config/TimeDelay';
import {getInstance} from 'App/navigation/navigationHandle';
import {cartActions, type ItemForCart} from 'App/store/cart';
import {isSignOut} from 'App/store/signOut';
import {stuffActions} from 'App/store/stuff';
import {call, delay, put, race, take} from 'typed-redux-saga';

/** If the cart is open, shows a snackbar that lets the user undo the removal of an item. */
export function* offerUndo(item: ItemForCart, qty: number) {
  if (!qty || getInstance()?.getCurrentRoute()?.name !== 'Cart') {
    return;
  }
  let undo = () => {};
  const pressed = new Promise<true>(resolve => {
    undo = () => resolve(true);
  });
  yield* put(
    stuffActions.showSnackbar({
      message: 'Товар удалён из корзины',
      buttonTitle: 'Вернуть',
      buttonParams: {onPress: undo},
    }),
  );
  const {isUndone} = yield* race({
    isUndone: call(() => pressed),
    isGone: delay(TimeDelay.delay5000),
    isOver: take(isSignOut),
  });
  if (isUndone) {
    yield* put(stuffActions.hideSnackbar());
    yield* put(cartActions.cartUpdateItemRequest({item, qty}));
    if (item.is_calculated_cart === false) {
      // The server selects every added item for the order, so deselect it again.
      yield* put(cartActions.changeCalculatedItemRequest({itemId: item.id, isSelected: false}));
    }
  }
}
