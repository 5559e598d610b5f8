import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {cartActions} from 'App/store/cart';
import {CART_QUEUE} from 'App/store/cart/sums';
import {choiceActions} from 'App/store/choices';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import type {UnknownAction} from 'redux';
import {CheckoutBar} from './CheckoutBar';

const {checkoutRequest, addToPurchaseRequest} = cartActions;
const user = userActions.userSuccess({id: 1});
const organiser = userActions.userSuccess({id: 1, jp_can_self_purchase: true});
const change = cartActions.cartUpdateItemRequest({item: {id: 5}, qty: 2});
const tick = choiceActions.choiceMade(
  cartActions.changeCalculatedItemRequest({itemId: 5, isSelected: false}),
  CART_QUEUE,
);

test.each<{who: string; before?: UnknownAction[]; presses?: string[]; asks: object[]}>([
  {who: 'a user', before: [user], asks: [checkoutRequest()]},
  {who: 'a user whose sum isn’t known yet', before: [user, change], asks: []},
  {who: 'a user whose tick is on its way', before: [user, tick], asks: []},
  {who: 'a user offline', before: [user, stuffActions.saveConnectionStatus(false)], asks: []},
  {who: 'a guest', asks: []},
  {who: 'a guest', presses: ['Заказать без регистрации'], asks: [checkoutRequest()]},
  {
    who: 'an organiser',
    before: [organiser],
    presses: ['Оформить заказ'],
    asks: [checkoutRequest()],
  },
  {
    who: 'an organiser',
    before: [organiser],
    presses: ['Добавить товары в СП'],
    asks: [addToPurchaseRequest()],
  },
])('$who, then $presses: $asks', async ({before = [], presses = [], asks}) => {
  const {store, actions} = startTestStore({});
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(
    cartActions.getCartInfoSuccess({cart_summary_blocks: {cartTotalSum: 900} as never}),
  );
  before.forEach(store.dispatch);
  renderInApp(
    <>
      <CheckoutBar />
      <SwipeModal />
    </>,
    {store},
  );
  await press('Перейти к оформлению заказа', ...presses);
  const types = [checkoutRequest.type, addToPurchaseRequest.type];
  expect(actions.filter(({type}) => types.includes(type as never))).toEqual(asks);
});
