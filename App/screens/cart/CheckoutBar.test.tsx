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
const quantityChange = cartActions.cartUpdateItemRequest({item: {id: 5}, qty: 2});
const withSum = (cartTotalSum: number) => ({cart_summary_blocks: {cartTotalSum}}) as CartInfo;
const pendingSelection = mutationActions.mutationStarted(
  cartActions.changeCalculatedItemRequest({itemId: 5, isSelected: false}),
  CART_QUEUE,
);

const start = (before: readonly UnknownAction[]) => {
  const {store, actions} = startTestStore({});
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(cartActions.getCartInfoSuccess(withSum(900)));
  before.forEach(store.dispatch);
  renderInApp(
    <>
      <CheckoutBar />
      <SwipeModal />
    </>,
    {store},
  );
  const types = [checkoutRequest.type, addToPurchaseRequest.type];
  return {store, getDispatched: () => actions.filter(({type}) => types.includes(type as never))};
};

const setPage = (key: string) =>
  setInstance({getCurrentRoute: () => ({key})} as unknown as NavigationHandle);
afterEach(() => setInstance());

test.each<{title: string; before?: UnknownAction[]; presses?: string[]; dispatched: object[]}>([
  {
    title: 'a signed-in user opens the checkout with one press',
    before: [user],
    dispatched: [checkoutRequest()],
  },
  {
    title: "the checkout doesn't open until the sum of the cart has loaded",
    before: [user, quantityChange],
    dispatched: [],
  },
  {
    title: "the checkout can't be opened while the selection of items is being saved",
    before: [user, pendingSelection],
    dispatched: [],
  },
  {
    title: "the checkout can't be opened offline",
    before: [user, stuffActions.saveConnectionStatus(false)],
    dispatched: [],
  },
  {
    title: "when a guest presses the checkout button, the checkout doesn't open yet",
    dispatched: [],
  },
  {
    title: 'a guest can order without an account',
    presses: ['Заказать без регистрации'],
    dispatched: [checkoutRequest()],
  },
  {
    title: 'an organiser of a joint purchase can place a normal order',
    before: [organiser],
    presses: ['Оформить заказ'],
    dispatched: [checkoutRequest()],
  },
  {
    title:
      'an organiser can add the items of the cart to their joint purchase instead of ordering them',
    before: [organiser],
    presses: ['Добавить товары в СП'],
    dispatched: [addToPurchaseRequest()],
  },
])('$title', async ({before = [], presses = [], dispatched}) => {
  const {getDispatched} = start(before);
  await press('Перейти к оформлению заказа', ...presses);
  expect(getDispatched()).toEqual(dispatched);
});

const errorToast = stuffActions.showToastMessage({toastType: 'error', text: 'Не удалось'});
const pressNewControl = () => {
  const control = {
    textContent: '',
    getBoundingClientRect: () => ({left: 0, top: 0, right: 0, bottom: 0}),
    contains: () => false,
  };
  registerPress({control, x: 0, y: 0, at: 0});
};

test.each<{
  result: string;
  actions?: UnknownAction[];
  meanwhile?: () => void;
  opensCheckout?: boolean;
}>([
  {result: 'opens the checkout when the sum arrives', opensCheckout: true},
  {result: 'is ignored if the new quantity is rejected', actions: [errorToast]},
  {
    result: 'is ignored if the items sell out',
    actions: [cartActions.getCartInfoSuccess(withSum(0))],
  },
  {
    result: 'is ignored if the sum fails to load',
    actions: [cartActions.cartRequest({page: 1}), cartActions.cartFailure(1)],
  },
  {
    result: 'is ignored if the connection is lost',
    actions: [stuffActions.saveConnectionStatus(false)],
  },
  {result: 'is ignored if the user opens another page', meanwhile: () => setPage('Item')},
  {
    result: 'is ignored if the user presses something else',
    meanwhile: pressNewControl,
  },
])(
  'if the checkout button is pressed before the sum has loaded, the press $result',
  async given => {
    const {actions = [], meanwhile, opensCheckout = false} = given;
    setPage('Cart');
    pressNewControl();
    const {store, getDispatched} = start([user, quantityChange]);
    await press('Перейти к оформлению заказа');
    expect(screen.getByTestId('checkoutButton')).toBeBusy();
    meanwhile?.();
    act(() => {
      [...actions, itemStatusActions.update(quantityChange, 2)].forEach(store.dispatch);
    });
    expect(getDispatched()).toEqual(opensCheckout ? [checkoutRequest()] : []);
  },
);
