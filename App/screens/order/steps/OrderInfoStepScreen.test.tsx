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

const open = async (order: OrderRecord, refused?: Record<string, string>, country?: string) => {
  const validateOrder = jest.fn(async (_order: object) =>
    refused
      ? {
          ok: false,
          status: 422,
          data: Object.entries(refused).map(([field, message]) => ({field, message})),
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
  const rest = () => act(() => jest.advanceTimersByTimeAsync(500));
  await rest();
  return {validateOrder, rest, getOrder: () => selectOrder(store.getState())};
};

const NEXT = 'nextScreenButton';
const CALL = 'callSwitch';

/**
 * Performs a step of a test. "field=text" types the text, any other string presses or toggles the
 * element.
 */
const take = (step: string) => {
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
  why: string;
  order?: OrderRecord;
  /** Undefined while the city's data is loading. */
  country?: string;
  steps?: string[];
  refused?: Record<string, string>;
  /** Expected fields of the order at the end. */
  holds?: OrderRecord;
  to?: string;
  shown?: string;
  gone?: string;
}>([
  {
    why: 'extra spaces are removed from the name and the email',
    steps: ['userNameInput=  Соколова   Анна', 'userEmailInput= anna@mail.ru ', NEXT],
    holds: {contact_name: 'Соколова Анна', contact_email: 'anna@mail.ru'},
    to: 'OrderPaymentStep',
  },
  {why: 'without a name, no request is sent', steps: ['userNameInput=', NEXT]},
  {
    why: "an error is shown at its field, even if the server uses the field's other name",
    steps: [NEXT],
    refused: {phone: 'Нет такого номера'},
    shown: 'Нет такого номера',
  },
  {
    why: "an error is shown at a field that the user can't edit",
    order: company,
    steps: [NEXT],
    refused: {'legalEntity[inn]': 'Организация закрыта'},
    shown: 'Организация закрыта',
  },
  {
    why: 'an error without a matching field is shown',
    order: company,
    steps: [NEXT],
    refused: {'legalEntity[kpp]': 'Неверный КПП'},
    shown: 'Неверный КПП',
  },
  {
    why: 'an error of the company disappears if the user orders as a person',
    order: company,
    steps: [NEXT, 'personType1'],
    refused: {'legalEntity[kpp]': 'Неверный КПП'},
    gone: 'Неверный КПП',
  },
  {
    why: "a rejected promo code doesn't stop the user, because only the last step can remove it",
    order: {...anna, promo_code: 'SALE'},
    steps: [NEXT],
    refused: {promo_code: 'Промокод уже использован'},
    to: 'OrderPaymentStep',
    gone: 'Промокод уже использован',
  },
  {
    why: 'for international mail, the order contains the name in Latin letters',
    order: {...anna, international_form: {address: 'Mira/5'}},
    steps: ['userNameInput=Anna S.'],
    holds: {contact_name: 'Anna S.'},
  },
  {
    why: 'the user has to enter a company before they can continue',
    steps: ['personType2', NEXT],
    holds: {person_type: legalEntity.id, legalEntity: {name: '', inn: '', ownership_type_id: 0}},
    shown: 'Укажите организацию',
  },
  {
    why: "the company's tax number is stored while it is typed",
    steps: ['personType2', 'innInput=7707083893', NEXT],
    holds: {legalEntity: {inn: '7707083893'}},
    to: 'OrderPaymentStep',
  },
  {
    why: "the user selects the company's tax system",
    order: company,
    country: 'RU',
    steps: ['taxationSystemInput-inputContainer', 'modifier-tax-2'],
    holds: {legalEntity: {name: 'Ромашка', taxation_system: 2}},
  },
  {
    why: 'the tax system can be selected before the country is loaded',
    order: company,
    steps: ['taxationSystemInput-inputContainer', 'modifier-tax-2'],
    holds: {legalEntity: {taxation_system: 2}},
  },
  {
    why: 'a sole trader stays one after switching to the other tab and back',
    order: {...company, legalEntity: {name: 'ИП', type: business.type}},
    steps: ['personType1', 'personType2'],
    holds: {person_type: business.id},
  },
  {
    why: 'an order to an organiser is for a person, who can be self-employed',
    order: {...company, deliveryTypeId: undefined, jp_purchase_id: 8},
    steps: [selfEmployed.name, NEXT],
    holds: {person_type: selfEmployed.id},
    to: 'OrderDetailsStep',
  },
  {
    why: 'pressing the selected tab changes nothing',
    order: {...anna, person_type: selfEmployed.id},
    steps: ['personType1'],
    holds: {person_type: selfEmployed.id},
  },
  {
    why: "a payment method for companies isn't used for a person",
    order: {...company, paymentTypeId: 0},
    steps: ['personType1'],
    holds: {paymentTypeId: undefined},
  },
  {
    why: "switching the courier's call off and on keeps its time",
    order: {...anna, notify_before: 2},
    steps: [CALL, CALL],
    holds: {notify_before: 2},
  },
  {
    why: 'if a manager arranges the delivery, the payment step is skipped',
    order: {...anna, deliveryTypeId: manager},
    steps: [NEXT],
    to: 'OrderDetailsStep',
    shown: 'Проверить детали заказа',
  },
])('$why', async ({order = anna, country, steps = [], refused, holds, to, shown, gone = ''}) => {
  const {validateOrder, rest, getOrder} = await open(order, refused, country);
  for (const step of steps) {
    take(step);
    await rest();
  }
  expect({paymentTypeId: undefined, ...getOrder()}).toMatchObject({...holds});
  expect(mockPush.mock.calls).toEqual(to ? [[to]] : []);
  expect(validateOrder).toHaveBeenCalledTimes(to || refused ? 1 : 0);
  if (shown) {
    expect(screen.getByText(shown)).toBeTruthy();
  }
  expect(screen.queryByText(gone)).toBeNull();
});

test('the tax system can be selected after a failed request was retried', async () => {
  getTaxationSystem
    .mockImplementationOnce(mockClientError())
    .mockImplementationOnce(mockClientError());
  const {rest, getOrder} = await open(company, undefined, 'RU');
  for (const step of ['taxationSystemInput-inputContainer', 'retryLine', 'modifier-tax-2']) {
    take(step);
    await rest();
  }
  expect(getOrder()).toMatchObject({legalEntity: {taxation_system: 2}});
});
