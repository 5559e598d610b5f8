import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {CartNotice} from 'App/api/records/cart';
import {press, renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {cartActions} from 'App/store/cart';
import {cartBindings} from 'App/workers/cart/cartBindings';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen, waitFor} from '@testing-library/react-native';
import {NoticeList} from './NoticeList';
import OtherItemListScreen from './OtherItemListScreen';

const FIRECRACKER = {id: 7, name: 'Петарда'};
const CANDLE = {id: 5, name: 'Свеча'};
const getPage = (item = FIRECRACKER) => ({
  itemList: [item],
  meta: {totalCount: 2, pageCount: 2, perPage: 1},
});

const show = async (notice: CartNotice, accepted?: string[]) => {
  const getCartNoticeItems = mockSuccess(getPage());
  const getCartNotices = mockSuccess([notice]);
  const changeCalculatedCartItem = mockSuccess({});
  const {store, actions} = startTestStore(
    {
      getCartNotices,
      changeCalculatedCartItem,
      getCartNoticeItems,
      getCart: mockSuccess(getPage()),
    },
    ...cartBindings,
  );
  const onClose = jest.fn();
  renderInApp(
    <NoticeList listId="a" noticeType={notice.id} accepted={accepted} onClose={onClose} />,
    {store},
  );
  await screen.findByText('Петарда');
  return {
    store,
    actions,
    onClose,
    getCartNotices,
    getCartNoticeItems,
    changeCalculatedCartItem,
  };
};

test('after the user has fixed the cause of a cart notice, they can continue the checkout from the notice', async () => {
  const notice = {id: 'pyrotechnics', text: 'Не больше 1 кг.'};
  const {store, actions, onClose, getCartNotices} = await show(notice, ['temperature']);
  await screen.findByText('Понятно');
  getCartNotices.mockResolvedValue({ok: true, status: 200, data: []});
  act(() => void store.dispatch(cartActions.getCartInfoSuccess({sum: 100})));
  await screen.findByText('Заказ доступен к оформлению');
  await press('Готово');
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(actions).toContainEqual(
    cartActions.checkoutRequest({accepted: ['temperature', 'pyrotechnics']}),
  );
});

test('a cart notice without items lets the user continue the checkout', async () => {
  const notice = {id: 'temperature', text: 'Хрупкое'};
  const api = {
    getCartNotices: mockSuccess([notice]),
    getCartNoticeItems: mockSuccess({itemList: []}),
  };
  const {store, actions} = startTestStore(api, ...cartBindings);
  const props = {listId: 'a', noticeType: notice.id, accepted: ['qty'], onClose: jest.fn()};
  renderInApp(<NoticeList {...props} />, {store});
  await screen.findByTestId('emptyCart');
  await press('Готово');
  expect(actions).toContainEqual(cartActions.checkoutRequest({accepted: ['qty', 'temperature']}));
});

test('the checkout opens after the user has confirmed two cart notices in a row', async () => {
  const groups = {buttons: {secondary: {text: 'Без них', transferAction: 'marked'}}};
  const notices = [
    {id: 'temperature', text: 'Хрупкое', isPreOrder: true},
    {id: 'saturn', text: 'Нужен номер КИЗ', isPreOrder: true, popupData: groups},
  ];
  const api = {
    getCart: mockSuccess(getPage()),
    getCartNotices: mockSuccess(notices),
    getCartNoticeItems: mockSuccess(getPage()),
    changeCalculatedCartItem: mockSuccess({}),
    getOrderAdditional: mockSuccess({items: []}),
    orderCondition: mockSuccess({checkout_allowed: true}),
  };
  const {store} = startTestStore(api as never, ...cartBindings, ...orderBindings);
  const push = jest.fn();
  setInstance({push, prepare: () => undefined, getCurrentRoute: () => ({key: 'a'})} as never);
  store.dispatch(cartActions.getCartNoticesSuccess(notices));
  store.dispatch(cartActions.checkoutRequest());
  for (const [page, button] of ['Понятно', 'Оставить'].entries()) {
    await waitFor(() => expect(push).toHaveBeenCalledTimes(page + 1));
    const props = {
      route: {key: 'a', params: push.mock.lastCall[1]},
      navigation: {goBack: jest.fn(), setParams: jest.fn()},
    };
    renderInApp(<OtherItemListScreen {...(props as unknown as ScreenProps<'OtherItemList'>)} />, {
      store,
    });
    await press(button);
    screen.unmount();
  }
  await waitFor(() => expect(push).toHaveBeenLastCalledWith('StepsOrder', expect.anything()));
  setInstance();
});

test.each([
  {name: 'the notice closes', page: 'notice', closeCount: 1},
  {
    name: 'the cart stays open if the user has opened it in the meantime',
    page: 'cart',
    closeCount: 0,
  },
])(
  'after the items of a cart notice were excluded from the order, $name',
  async ({page, closeCount}) => {
    let key = 'notice';
    setInstance({getCurrentRoute: () => ({key})} as never);
    const buttons = {secondary: {text: 'Без них', transferAction: 'marked'}};
    const notice = {id: 'saturn', text: 'Нужен номер КИЗ', popupData: {buttons}};
    const {onClose, changeCalculatedCartItem} = await show(notice);
    changeCalculatedCartItem.mockImplementationOnce(async () => {
      key = page;
      return {ok: true, status: 200};
    });
    await press('Понятно');
    await waitFor(() => expect(changeCalculatedCartItem).toHaveBeenCalled());
    await waitFor(() => expect(screen.getByText('Понятно')).toBeTruthy());
    expect(onClose).toHaveBeenCalledTimes(closeCount);
    setInstance();
  },
);

test('the items of a cart notice are excluded from the order only when the user presses the button', async () => {
  const report = jest.spyOn(IvuAnalytics, 'saturnMarking');
  const buttons = {secondary: {text: 'Без них', transferAction: 'marked'}};
  const notice = {id: 'saturn', text: 'Нужен номер КИЗ', popupData: {buttons}};
  const {changeCalculatedCartItem} = await show(notice);
  await screen.findByText('Понятно');
  expect(changeCalculatedCartItem).not.toHaveBeenCalled();
  await press('Понятно');
  expect(changeCalculatedCartItem.mock.calls).toEqual([['marked', false]]);
  screen.unmount();
  expect(report.mock.calls).toEqual([['ok']]);
});

test('when the user has removed all loaded items of a cart notice from the cart, the next ones load', async () => {
  const {store, getCartNoticeItems} = await show({id: 'qty'});
  getCartNoticeItems.mockResolvedValue({ok: true, status: 200, data: getPage(CANDLE)});
  act(() => void store.dispatch(cartActions.cartRemoveItemSuccess({item: {id: FIRECRACKER.id}})));
  await screen.findByText('Свеча');
  expect(screen.queryByText('Петарда')).toBeNull();
});
