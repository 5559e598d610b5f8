import type {CartInfo} from 'App/api/records/cart';
import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {registerPress} from 'App/platform/pointing/strayPress';
import {cartActions} from 'App/store/cart';
import {CART_QUEUE} from 'App/store/cart/sums';
import {itemStatusActions} from 'App/store/itemStatus';
import {mutationActions} from 'App/store/mutations';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import type {UnknownAction} from 'redux';
import {CheckoutBar} from './CheckoutBar';

const {checkoutRequest, addToPurchaseRequest} = cartActions;
const user = userActions.userSuccess({id: 1});
const organiser = userActions.userSuccess({id: 1, jp_can_self_purchase: true});
const change = cartActions.cartUpdateItemRequest({item: {id: 5}, qty: 2});
const costing = (cartTotalSum: number) => ({cart_summary_blocks: {cartTotalSum}}) as CartInfo;
const tick = mutationActions.mutationStarted(
  cartActions.changeCalculatedItemRequest({itemId: 5, isSelected: false}),
  CART_QUEUE,
);

const start = (before: readonly UnknownAction[]) => {
  const {store, actions} = startTestStore({});
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(cartActions.getCartInfoSuccess(costing(900)));
  before.forEach(store.dispatch);
  renderInApp(
    <>
      <CheckoutBar />
      <SwipeModal />
    </>,
    {store},
  );
  const types = [checkoutRequest.type, addToPurchaseRequest.type];
  return {store, getAsked: () => actions.filter(({type}) => types.includes(type as never))};
};

const setPage = (key: string) =>
  setInstance({getCurrentRoute: () => ({key})} as unknown as NavigationHandle);
afterEach(() => setInstance());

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
  const {getAsked} = start(before);
  await press('Перейти к оформлению заказа', ...presses);
  expect(getAsked()).toEqual(asks);
});

const refusal = stuffActions.showToastMessage({toastType: 'error', text: 'Не удалось'});
const control = {
  textContent: '',
  getBoundingClientRect: () => ({left: 0, top: 0, right: 0, bottom: 0}),
  contains: () => false,
};

test.each<{next: string; actions?: UnknownAction[]; meanwhile?: () => void; leadsOn?: boolean}>([
  {next: 'the sum comes', leadsOn: true},
  {next: 'the quantity is refused', actions: [refusal]},
  {next: 'the goods sell out', actions: [cartActions.getCartInfoSuccess(costing(0))]},
  {
    next: 'the sum gets lost',
    actions: [cartActions.cartRequest({page: 1}), cartActions.cartFailure(1)],
  },
  {next: 'the connection is lost', actions: [stuffActions.saveConnectionStatus(false)]},
  {next: 'he opens another page', meanwhile: () => setPage('Item')},
  {next: 'he presses something else', meanwhile: () => registerPress({control, x: 0, y: 0, at: 0})},
])('a press before the sum is known, then $next', async given => {
  const {actions = [], meanwhile, leadsOn = false} = given;
  setPage('Cart');
  registerPress({control: {...control}, x: 0, y: 0, at: 0});
  const {store, getAsked} = start([user, change]);
  await press('Перейти к оформлению заказа');
  expect(screen.getByTestId('checkoutButton')).toBeBusy();
  meanwhile?.();
  act(() => {
    [...actions, itemStatusActions.update(change, 2)].forEach(store.dispatch);
  });
  expect(getAsked()).toEqual(leadsOn ? [checkoutRequest()] : []);
});
