import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {JPOrganizer} from 'App/api/records/jp';
import {press, renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import type {ScreenProps} from 'App/navigation/screen';
import {orderDraftActions} from 'App/store/order/draft';
import {organizerActions, selectJPOrganizerRequest} from 'App/store/order/organizers';
import {selectOrderRevision} from 'App/store/order/placedOrders';
import {userActions} from 'App/store/user';
import {jpBindings} from 'App/workers/jp/jpBindings';
import {mockClientError, mockServerError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import JPCancelScreen from './JPCancelScreen';
import JPPickupListScreen from './JPPickupListScreen';

const reasons = {
  items: [
    {id: 5, name: 'передумал заказывать', type: 1},
    {id: 6, name: 'нет связи с участником', type: 2},
    {id: 12, name: 'другое', type: 3},
  ],
};

const openCancel = (api: Partial<Api>) => {
  const {store} = startTestStore({getJPCancelReasons: mockSuccess(reasons), ...api}, ...jpBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const goBack = jest.fn();
  const props = {navigation: {goBack}, route: {params: {orderID: 9}}};
  renderInApp(<JPCancelScreen {...(props as unknown as ScreenProps<'JPCancel'>)} />, {store});
  return {goBack, store};
};

test('a participant can cancel their order in a joint purchase with a reason and a comment', async () => {
  const cancelJP = mockSuccess({order_id: 9});
  const {goBack} = openCancel({cancelJP});
  await press('другое');
  expect(screen.queryByLabelText('нет связи с участником')).toBeNull();
  fireEvent.changeText(screen.getByLabelText('Ваш комментарий'), '  Уехала');
  await press('Отменить заявку');
  expect(cancelJP.mock.calls).toEqual([[9, 12, 'Уехала', 9]]);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test("a participant's order reloads after they have cancelled it, even if they have left the page", async () => {
  let respond = () => {};
  const cancelJP = () =>
    new Promise<ApiResponse<never>>(resolve => {
      respond = () => resolve({ok: true, status: 200});
    });
  const {store} = openCancel({cancelJP});
  await press('передумал заказывать', 'Отменить заявку');
  screen.unmount();
  respond();
  await waitFor(() => expect(selectOrderRevision(store.getState())).toBe(1));
});

const {declineParticipant: cancelled, reservedByProvider: active} = Constants.jpRequestStatus;
test.each([
  {
    title:
      "if the server rejects the cancellation of a participant's order, the page stays open with an error",
    cancelJP: mockClientError(),
    status: cancelled,
    isClosed: false,
  },
  {
    title:
      "if only the response to the cancellation of a participant's order is lost, the page closes",
    cancelJP: mockServerError(),
    status: cancelled,
    isClosed: true,
  },
  {
    title:
      "if the cancellation of a participant's order never reaches the server, the page stays open with an error",
    cancelJP: mockServerError(),
    status: active,
    isClosed: false,
  },
])('$title', async ({cancelJP, status, isClosed}) => {
  const updateRequestJP = mockSuccess({id: 9, jp_order: {jp_order_status_id: status}});
  const {goBack} = openCancel({cancelJP, updateRequestJP});
  await press('передумал заказывать', 'Отменить заявку');
  expect(goBack).toHaveBeenCalledTimes(isClosed ? 1 : 0);
  expect(!!screen.queryByTestId('formMessage')).toBe(!isClosed);
});

test('selecting the pickup point of an organiser removes any other delivery and the promo code from the order', async () => {
  const {store, types} = startTestStore({});
  const organizer: JPOrganizer = {
    id: 3,
    jp_purchase: {id: 30},
    jp_pickup_delivery: [{id: 1, text: 'ул. Мира, 3', sum: null}],
  };
  const params = {organizerId: 3};
  const props = {route: {params}} as unknown as ScreenProps<'JPPickupList'>;
  const request = selectJPOrganizerRequest(store.getState());
  store.dispatch(organizerActions.jpOrganizerRequest(request));
  store.dispatch(organizerActions.jpOrganizerSuccess({items: [organizer]}));
  const byCourier = {deliveryTypeId: 3, addressManager: 'Хутор Дальний', promo_code: 'SALE'};
  store.dispatch(orderDraftActions.updateOrderData(byCourier));
  renderInApp(<JPPickupListScreen {...props} />, {store});
  await press('Выбрать');
  expect(store.getState().order.draft.values).toEqual({
    jp_purchase_id: 30,
    jp_delivery_pickup_id: 1,
    jp_delivery_pickup_address: 'ул. Мира, 3',
  });
  // The promo code is removed on the server, too.
  expect(types()).toContain(orderDraftActions.deletePromoCode.type);
});
