/*
 * Shows a cart row in its many forms: ordinary, stretched, short in stock, restricted,
 * pyrotechnic, gift and adult. The type and subType props choose the form, and the rest comes from
 * fields added to a copy of one sample item. The shared cart state is supplied by the decorator.
 */
import {ItemCartRow} from 'App/components/cart/ItemCartRow';
import {Constants} from 'App/config/Constants';
import {cartItem, cartState} from '../helpers/cartStates';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemCartRow', decorators: withStore(cartState)} satisfies StoryFile;

export const Cart = () => <ItemCartRow type="cart" item={cartItem} index={0} isSelectable />;
export const CartDark = Cart;
export const CartStretched = () => (
  <ItemCartRow type="cart" item={cartItem} index={0} isSelectable isStretched />
);
export const NotEnough = () => <ItemCartRow type="cart" subType="few" item={cartItem} index={0} />;
/**
 * The restriction text comes from the item, while subType marks the row as restricted; the story
 * sets both.
 */
export const Restricted = () => (
  <ItemCartRow
    type="cart"
    subType="restrict"
    item={{
      ...cartItem,
      restrictions: {temperature_restriction_text: 'Не выдержит мороза в дороге'},
    }}
    index={0}
  />
);
export const Pyrotechnics = () => (
  <ItemCartRow type="pyrotechnics" item={{...cartItem, unitWeight: '0,2 кг'}} index={0} />
);
export const Gift = () => (
  <ItemCartRow
    type="gift"
    item={{
      ...cartItem,
      is_gift: true,
      giftId: 900734,
      giftRulesText: 'Подарок при покупке от 800 ₽',
    }}
    index={0}
  />
);
export const GiftDark = Gift;
/**
 * Quantity is 0 while reserved_qty is 1: the gift is held for the order but not yet counted in the
 * cart.
 */
export const ReservedGift = () => (
  <ItemCartRow
    type="gift"
    item={{...cartItem, qty: 0, giftRulesText: 'Подарок к заказу', set_id: 1, reserved_qty: 1}}
    index={0}
  />
);
/**
 * Starts from the gift template in Constants rather than the sample item, since no particular gift
 * has been picked yet.
 */
export const GiftToChoose = () => (
  <ItemCartRow
    type="gift"
    item={{...Constants.templateGift, name: 'Подарок к заказу', presents: 1}}
    index={0}
  />
);
export const Adult = () => (
  <ItemCartRow type="cart" item={{...cartItem, is_adult: true, is_protected: true}} index={0} />
);
