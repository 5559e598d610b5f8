import type {OrderRecord} from 'App/api/records/order';
import {press, renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {locationActions} from 'App/store/location';
import {orderDraftActions, orderSelector, selectOrderDraft} from 'App/store/order/draft';
import {organizerActions, selectJPOrganizerRequest} from 'App/store/order/organizers';
import {selectOrder} from 'App/store/order/wholeOrder';
import {orderBindings} from 'App/workers/order/orderBindings';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import {AddressForm} from './AddressForm';
import {ForeignRussianPost} from './ForeignRussianPost';

const BEFORE = {
  deliveryTypeId: 13,
  contact_name: 'Анна Соколова',
  international_form: {address: 'Lenina/1'},
  // An organiser was going to deliver the order to this address.
  userDeliveryAddress: {street: 'Мира', settlement_id: 9, jp_delivery_address_id: 6},
};

const open = (form: React.ReactElement, answer: object) => {
  const validateOrder = jest.fn(async (_order: OrderRecord) => answer as never);
  const {store} = startTestStore({validateOrder}, ...orderBindings);
  const popTo = jest.fn();
  setInstance({popTo, getCurrentRoute: jest.fn()} as never);
  const city = {id: 9, country: 'BY', name_en: 'Minsk', country_name_en: 'Belarus'};
  store.dispatch(locationActions.setCitySuccess(city));
  store.dispatch(orderDraftActions.updateOrderData(BEFORE));
  const {unmount} = renderInApp(form, {store});
  return {store, popTo, validateOrder, unmount};
};
const refuse = (data: object[]) => ({ok: false, status: 422, problem: 'CLIENT_ERROR', data});

test.each([
  {
    outcome: 'a typed address that the server accepts is stored in the order',
    answer: {ok: true, status: 200},
    isStored: true,
  },
  {
    outcome:
      'a typed address is stored even if the server reports an error in another step of the checkout',
    answer: refuse([{field: 'contact_phone', message: 'Укажите телефон'}]),
    isStored: true,
  },
  {
    outcome: 'a typed address shows an error if the server rejects the street',
    answer: refuse([{field: 'userDeliveryAddress[street]', message: 'Нет такой улицы'}]),
    says: 'Нет такой улицы',
  },
  {
    outcome: "if a typed address can't be checked because of a server error, a message says so",
    answer: {ok: false, status: 500, problem: 'SERVER_ERROR'},
    says: /^Что-то пошло не так/,
  },
])('$outcome', async ({answer, isStored, says}) => {
  const {store, popTo, validateOrder, unmount} = open(<AddressForm service={{id: 3}} />, answer);
  fireEvent.changeText(screen.getByTestId('streetInput'), 'Московская');
  fireEvent.changeText(screen.getByTestId('houseInput'), '5');
  await press('Готово');
  if (isStored) {
    await waitFor(() => expect(popTo).toHaveBeenCalledWith('OrderSteps'));
    expect(orderSelector(store.getState())).toMatchObject({
      deliveryTypeId: 3,
      userDeliveryAddress: {street: 'Московская', house_num: '5', settlement_id: 9},
    });
    // The previous address is neither checked nor kept.
    expect(validateOrder.mock.calls[0]?.[0].international_form).toBeUndefined();
    const {international_form, userDeliveryAddress} = orderSelector(store.getState());
    expect(international_form).toBeUndefined();
    expect(userDeliveryAddress).not.toHaveProperty('jp_delivery_address_id');
  } else {
    await waitFor(() => screen.getByText(says ?? ''));
    expect(orderSelector(store.getState())).toMatchObject(BEFORE);
    expect(popTo).not.toHaveBeenCalled();
  }
  unmount();
  expect(selectOrderDraft(store.getState()).errors).toEqual({});
});

test.each([
  {deliveredBy: 'a courier', organizerId: undefined},
  {deliveredBy: 'an organiser', organizerId: 4},
])(
  'a typed address without a house number shows an error if $deliveredBy delivers the order',
  async ({organizerId}) => {
    const {popTo, validateOrder} = open(<AddressForm organizerId={organizerId} />, {ok: true});
    fireEvent.changeText(screen.getByTestId('streetInput'), 'Московская');
    await press('Готово');
    expect(screen.getByText('Укажите номер дома')).toBeTruthy();
    expect(validateOrder).not.toHaveBeenCalled();
    expect(popTo).not.toHaveBeenCalled();
  },
);

test('if the user switches to another organiser, the same district stays selected, although its id differs', () => {
  const {store} = startTestStore({});
  const districts = [
    {id: 40, text: 'Центр'},
    {id: 41, text: 'Заречье'},
  ];
  store.dispatch(organizerActions.jpOrganizerRequest(selectJPOrganizerRequest(store.getState())));
  store.dispatch(
    organizerActions.jpOrganizerSuccess({items: [{id: 4, jp_address_delivery: districts}]}),
  );
  const userDeliveryAddress = {jp_delivery_address_id: 7, city_district: 'Заречье'};
  store.dispatch(orderDraftActions.updateOrderData({userDeliveryAddress}));
  renderInApp(<AddressForm organizerId={4} />, {store});
  expect(screen.getByTestId('userAddressList').props.value).toBe('Заречье');
});

test("for mail abroad, the order gets the recipient's name in Latin letters once the address is complete", async () => {
  const {store, validateOrder} = open(<ForeignRussianPost service={{id: 47}} />, {ok: true});
  fireEvent.changeText(screen.getByTestId('postalCodeInput'), '220000');
  fireEvent.changeText(screen.getByTestId('addressInput'), 'Mira/5');
  expect(orderSelector(store.getState()).contact_name).toBe('Анна Соколова');
  await press('Готово');
  const form = {postal_code: '220000', region: '', address: 'Mira/5'};
  await waitFor(() =>
    expect(selectOrder(store.getState())).toMatchObject({
      deliveryTypeId: 47,
      contact_name: 'Anna Sokolova',
      international_form: form,
    }),
  );
  expect(validateOrder.mock.calls[0]?.[0]).toMatchObject({
    international_form: form,
    contact_name: 'Anna Sokolova',
    need_delivery_validation: 0,
  });
});
