/*
 * Shows the cart quantity control for an item that is not in the cart, one that is, and one with a
 * stock balance. Quantity comes from the item status in the store, while the balance is a plain
 * prop.
 */
import {ItemCalc} from 'App/components/cart/ItemCalc';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ItemCalc', args: storyStyles.paddingSmall} satisfies StoryFile;

const item = {id: 956267, sid: 1112783};

/**
 * The status is stored under the item's own id, so the item prop and the store entry always refer
 * to the same product. With no argument qty is undefined, which gives the Button story; qty 1
 * gives the Stepper.
 */
const show =
  ({qty, balance}: {qty?: number; balance?: string} = {}) =>
  () => (
    <MockStore
      state={{
        stuff: {isConnected: true},
        itemStatus: {
          list: {
            test: {
              [item.id]: {
                id: item.id,
                is_enough: true,
                is_available_in_settlement: true,
                cart_item: {id: 1, qty},
                qty_rules_data: {on: 'по 1 шт.'},
              },
            },
          },
        },
      }}
    >
      <ItemCalc item={item} subtitle="999 ₽" balance={balance} />
    </MockStore>
  );

export const Button = show();
export const ButtonDark = Button;
export const Stepper = show({qty: 1});
export const StepperDark = Stepper;
export const WithBalance = show({qty: 1, balance: 'На складе 4 штуки'});
