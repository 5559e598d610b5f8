/*
 * Shows the notice that asks the buyer to order medicines separately. The notice gets its texts,
 * buttons and items from the cart state, which the decorator supplies; the story passes the notice
 * type and a close action.
 */
import type {CartItem} from 'App/api/records/cart';
import {DrugsNotice} from 'App/screens/otherItems/DrugsNotice';
import {View} from 'react-native';
import {action} from '../helpers/action';
import {cartState} from '../helpers/cartStates';
import {itemSamples} from '../helpers/itemSamples';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

/**
 * Takes at most six samples; the cast is needed because they are not typed as cart items.
 */
const items = itemSamples.items.slice(0, 6) as CartItem[];

/**
 * The id 'has-drugs' links the item list, the notice entry and the noticeType prop, so all three
 * must match. The cost is given twice, as 340.6 and as the button text 340,60 ₽.
 */
const state = {
  ...cartState,
  cart: {
    ...cartState.cart,
    info: {...cartState.cart.info, selectionTotalCost: 340.6},
    noticeItems: {'has-drugs': {items, meta: {totalCount: items.length}}},
    cartNotices: [
      {
        id: 'has-drugs',
        popupData: {
          info: 'Лекарства оформляются отдельным заказом. Остальные товары останутся в корзине.',
          sumText: 'Лекарства на сумму',
          buttons: {
            main: {text: 'Оформить лекарства', sum: '340,60 ₽', transferAction: 'others'},
            secondary: {text: 'Оформить без лекарств', transferAction: 'drugs'},
          },
        },
      },
    ],
  },
};

export default {title: 'DrugsNotice', decorators: withStore(state)} satisfies StoryFile;

export const Regular = () => (
  <View style={{height: 440}}>
    <DrugsNotice listId="test" noticeType="has-drugs" onClose={action('close')} />
  </View>
);
export const RegularDark = Regular;
