import type {Api} from 'App/api/Api';
import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {jpActions, selectRequest} from 'App/store/jp';
import {userActions} from 'App/store/user';
import {jpBindings} from 'App/workers/jp/jpBindings';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import {PopupMenu} from './PopupMenu';

const purchase = {id: 7, jp_purchase_selected_orders: [{order_id: 2}]};

const open = async (id: number, status: number, overrides: Partial<Api> = {}) => {
  const request = {id, jp_order: {jp_order_status_id: status}};
  const api = {
    getPurchase: mockSuccess(purchase),
    getJPRequests: mockSuccess({items: [request]}),
    addToJPOrder: mockSuccess(purchase),
    updateJPOrder: mockSuccess({}),
    cancelJP: mockSuccess({order_id: id}),
    updateRequestJP: mockSuccess({...request, jp_order_status: {name: 'Отклонена организатором'}}),
    ...overrides,
  };
  const {store} = startTestStore(api, ...jpBindings);
  store.dispatch(userActions.userSuccess({id: 1, active_jp_purchase: {id: 7}}));
  const page = {queryKey: '', purchaseId: 7, page: 1, filter: 'all'} as const;
  store.dispatch(jpActions.getPurchaseRequest(7));
  store.dispatch(jpActions.getRequestsRequest(page));
  renderInApp(
    <>
      <PopupMenu item={request} />
      <SwipeModal />
    </>,
    {store},
  );
  await act(() => new Promise(resolve => setTimeout(resolve, 50)));
  return {api, store};
};

test.each([
  {
    name: "a participant's reserved request can be confirmed, added to the order or declined",
    id: 1,
    status: 7,
    offers: ['Подтвердить заявку', 'Добавить в заказ', 'Отклонить'],
  },
  {
    name: "a participant's confirmed request can be removed from the order or declined",
    id: 2,
    status: 8,
    offers: ['Убрать из заказа', 'Отклонить'],
  },
  {
    name: "a participant's new request can only be declined",
    id: 1,
    status: 1,
    offers: ['Отклонить'],
  },
  {
    name: "a participant's cancelled request can only be removed from the order",
    id: 2,
    status: 2,
    offers: ['Убрать из заказа'],
  },
])('in a joint purchase, $name', async ({id, status, offers}) => {
  await open(id, status);
  await press('Подробнее');
  const shown = screen.getAllByTestId(/^modalPicker-/).map(({props}) => props.testID);
  expect(shown).toHaveLength(offers.length);
  for (const offer of offers) {
    screen.getByLabelText(offer);
  }
});

test.each([
  {
    change: "confirming a participant's request",
    presses: ['Подтвердить заявку'],
    method: 'updateJPOrder',
    sent: [1, 8],
  },
  {
    change: "adding a participant's request to the order",
    presses: ['Добавить в заказ'],
    method: 'addToJPOrder',
    sent: [7, '2,1'],
  },
  {
    change: "declining a participant's request",
    presses: ['Отклонить', 'Отменить'],
    method: 'cancelJP',
    sent: [1, undefined, undefined, 2],
  },
] as const)(
  'in a joint purchase, $change calls the server once',
  async ({presses, method, sent}) => {
    const {api} = await open(1, 7);
    await press('Подробнее', ...presses);
    expect(api[method]).toHaveBeenCalledTimes(1);
    expect(api[method]).toHaveBeenCalledWith(...sent);
  },
);

test("if declining a participant's request fails, the sheet shows a message and the request keeps its status", async () => {
  const {store} = await open(1, 7, {cancelJP: mockClientError()});
  await press('Подробнее', 'Отклонить', 'Отменить');
  await screen.findByTestId('formMessage');
  expect(selectRequest(store.getState(), 1)?.jp_order?.jp_order_status_id).toBe(7);
});
