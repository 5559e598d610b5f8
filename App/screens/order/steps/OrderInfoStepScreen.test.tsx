import type {DeliveryService} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {locationActions} from 'App/store/location';
import {deliveryActions} from 'App/store/order/delivery';
import {selectDeliveryTypesRequest} from 'App/store/order/deliveryChoices';
import {orderDraftActions} from 'App/store/order/draft';
import {selectOrder} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {orderBindings} from 'App/workers/order/orderBindings';
import {startBindings} from 'App/workers/start/startBindings';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import OrderInfoStepScreen from './OrderInfoStepScreen';

const mockPush = jest.fn();
jest.mock('App/navigation/navigationHandle', () => ({
  ...jest.requireActual('App/navigation/navigationHandle'),
  getInstance: () => ({push: mockPush, prepare: jest.fn(), getCurrentRoute: () => undefined}),
}));

const {manager} = Constants.deliveryTypes;
const {privatePerson, legalEntity, business, selfEmployed} = Constants.personTypes;

const COURIER: DeliveryService = {
  id: 3,
  code: 'tavimart',
  paymentTypes: [{id: 8}, {id: 0, excluded_person_types: [privatePerson.id]}],
  notify_before: {
    text: 'Позвонить?',
    items: [
      {id: 1, text: 'За час'},
      {id: 2, text: 'За день'},
    ],
    default_id: 1,
  },
};
const anna: OrderRecord = {
  contact_name: 'Анна',
  contact_phone: '79120000000',
  person_type: privatePerson.id,
  deliveryTypeId: COURIER.id,
};
const company: OrderRecord = {
  ...anna,
  person_type: legalEntity.id,
  legalEntity: {name: 'Ромашка', inn: '66', okved_code: '1', type: legalEntity.type},
};

const getTaxationSystem = mockSuccess([{id: 2, name: 'УСН'}]);

const open = async (order: OrderRecord, errors?: Record<string, string>, country?: string) => {
  const validateOrder = jest.fn(async (_order: object) =>
    errors
      ? {
          ok: false,
          status: 422,
          data: Object.entries(errors).map(([field, message]) => ({field, message})),
        }
      : {ok: true, status: 200},
  );
  const {store} = startTestStore(
    {validateOrder: validateOrder as never, getTaxationSystem},
    ...startBindings,
    ...orderBindings,
  );
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(locationActions.setCitySuccess({id: 7, country}));
  store.dispatch(orderDraftActions.createOrderData(order));
  store.dispatch(
    deliveryActions.deliveryTypesRequest(selectDeliveryTypesRequest(store.getState())),
  );
  const categories = [{id: 1, items: {_3: COURIER}}];
  store.dispatch(deliveryActions.deliveryTypesSuccess({categories, isJpRequestAvailable: false}));
  renderInApp(<OrderInfoStepScreen />, {store});
  const wait = () => act(() => jest.advanceTimersByTimeAsync(500));
  await wait();
  return {validateOrder, wait, getOrder: () => selectOrder(store.getState())};
};

const NEXT = 'nextScreenButton';
const CALL = 'callSwitch';

/**
 * Performs a step of a test. "field=text" types the text, any other string presses or toggles the
 * element.
 */
const performStep = (step: string) => {
  const [name = '', text] = step.split('=');
  const found = screen.queryByTestId(name) ?? screen.getByLabelText(name);
  if (text !== undefined) {
    fireEvent.changeText(found, text);
  } else if (typeof found.props.value === 'boolean') {
    fireEvent(found, 'valueChange', !found.props.value);
  } else {
    fireEvent.press(found);
  }
};

beforeEach(() => {
  jest.useFakeTimers();
  mockPush.mockClear();
});
afterEach(() => jest.useRealTimers());

test.each<{
  title: string;
  order?: OrderRecord;
  /** Undefined while the city's data is loading. */
  country?: string;
  steps?: string[];
  errors?: Record<string, string>;
  /** Expected fields of the order at the end. */
  expected?: OrderRecord;
  to?: string;
  visibleText?: string;
  hiddenText?: string;
}>([
  {
    title: 'extra spaces are removed from the name and the email in an order',
    steps: ['userNameInput=  Соколова   Анна', 'userEmailInput= anna@mail.ru ', NEXT],
    expected: {contact_name: 'Соколова Анна', contact_email: 'anna@mail.ru'},
    to: 'OrderPaymentStep',
  },
  {title: "without a name, the user can't continue the checkout", steps: ['userNameInput=', NEXT]},
  {
    title:
      'an error from the server is shown at its field, even if the server calls this field by another name',
    steps: [NEXT],
    errors: {phone: 'Нет такого номера'},
    visibleText: 'Нет такого номера',
  },
  {
    title: "an error from the server is shown at a field that the user can't edit",
    order: company,
    steps: [NEXT],
    errors: {'legalEntity[inn]': 'Организация закрыта'},
    visibleText: 'Организация закрыта',
  },
  {
    title: 'an error from the server is shown even if it belongs to no field',
    order: company,
    steps: [NEXT],
    errors: {'legalEntity[kpp]': 'Неверный КПП'},
    visibleText: 'Неверный КПП',
  },
  {
    title: "an error in the company's data disappears if the user orders as a person",
    order: company,
    steps: [NEXT, 'personType1'],
    errors: {'legalEntity[kpp]': 'Неверный КПП'},
    hiddenText: 'Неверный КПП',
  },
  {
    title: "a rejected promo code doesn't stop the user, because only the last step can remove it",
    order: {...anna, promo_code: 'SALE'},
    steps: [NEXT],
    errors: {promo_code: 'Промокод уже использован'},
    to: 'OrderPaymentStep',
    hiddenText: 'Промокод уже использован',
  },
  {
    title: 'for international mail, the user can type their name in Latin letters',
    order: {...anna, international_form: {address: 'Mira/5'}},
    steps: ['userNameInput=Anna S.'],
    expected: {contact_name: 'Anna S.'},
  },
  {
    title: 'a user who orders for a company must enter it before they can continue',
    steps: ['personType2', NEXT],
    expected: {person_type: legalEntity.id, legalEntity: {name: '', inn: '', ownership_type_id: 0}},
    visibleText: 'Укажите организацию',
  },
  {
    title: "the company's tax number is stored in the order while it is typed",
    steps: ['personType2', 'innInput=7707083893', NEXT],
    expected: {legalEntity: {inn: '7707083893'}},
    to: 'OrderPaymentStep',
  },
  {
    title: 'the order contains the tax system that the user has selected for the company',
    order: company,
    country: 'RU',
    steps: ['taxationSystemInput-inputContainer', 'modifier-tax-2'],
    expected: {legalEntity: {name: 'Ромашка', taxation_system: 2}},
  },
  {
    title: "the company's tax system can be selected before the country is loaded",
    order: company,
    steps: ['taxationSystemInput-inputContainer', 'modifier-tax-2'],
    expected: {legalEntity: {taxation_system: 2}},
  },
  {
    title:
      'a sole trader stays selected after the user has switched to the tab for persons and back',
    order: {...company, legalEntity: {name: 'ИП', type: business.type}},
    steps: ['personType1', 'personType2'],
    expected: {person_type: business.id},
  },
  {
    title: 'an order through an organiser is for a person, who can be self-employed',
    order: {...company, deliveryTypeId: undefined, jp_purchase_id: 8},
    steps: [selfEmployed.name, NEXT],
    expected: {person_type: selfEmployed.id},
    to: 'OrderDetailsStep',
  },
  {
    title: 'a self-employed buyer stays selected if the user presses the tab for persons again',
    order: {...anna, person_type: selfEmployed.id},
    steps: ['personType1'],
    expected: {person_type: selfEmployed.id},
  },
  {
    title: 'a payment method for companies is cleared if the user orders as a person',
    order: {...company, paymentTypeId: 0},
    steps: ['personType1'],
    expected: {paymentTypeId: undefined},
  },
  {
    title: "switching the courier's call off and on keeps its time",
    order: {...anna, notify_before: 2},
    steps: [CALL, CALL],
    expected: {notify_before: 2},
  },
  {
    title: 'if a manager arranges the delivery, the payment step is skipped',
    order: {...anna, deliveryTypeId: manager},
    steps: [NEXT],
    to: 'OrderDetailsStep',
    visibleText: 'Проверить детали заказа',
  },
])(
  '$title',
  async ({
    order = anna,
    country,
    steps = [],
    errors,
    expected,
    to,
    visibleText,
    hiddenText = '',
  }) => {
    const {validateOrder, wait, getOrder} = await open(order, errors, country);
    for (const step of steps) {
      performStep(step);
      await wait();
    }
    expect({paymentTypeId: undefined, ...getOrder()}).toMatchObject({...expected});
    expect(mockPush.mock.calls).toEqual(to ? [[to]] : []);
    expect(validateOrder).toHaveBeenCalledTimes(to || errors ? 1 : 0);
    if (visibleText) {
      expect(screen.getByText(visibleText)).toBeTruthy();
    }
    expect(screen.queryByText(hiddenText)).toBeNull();
  },
);

test('if the list of tax systems fails to load, the user can retry and select one', async () => {
  getTaxationSystem
    .mockImplementationOnce(mockClientError())
    .mockImplementationOnce(mockClientError());
  const {wait, getOrder} = await open(company, undefined, 'RU');
  for (const step of ['taxationSystemInput-inputContainer', 'retryLine', 'modifier-tax-2']) {
    performStep(step);
    await wait();
  }
  expect(getOrder()).toMatchObject({legalEntity: {taxation_system: 2}});
});
