import type {OrderRecord} from 'App/api/records/order';
import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {MarkerMap} from 'App/components/ui/map/MarkerMap';
import {Constants} from 'App/config/Constants';
import {respond} from 'App/fixtures/respond';
import {cities} from 'App/fixtures/shop/cities';
import {memory} from 'App/fixtures/shop/memory';
import type {AnyScreenProps} from 'App/navigation/screen';
import {locationActions} from 'App/store/location';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockClientError, startTestStore} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import type {ComponentType} from 'react';
import DeliveriesMapScreen from './DeliveriesMapScreen';
import DeliveriesScreen from './DeliveriesScreen';
import DeliveryDetailsScreen from './DeliveryDetailsScreen';
import SavedPickupPointsScreen from './SavedPickupPointsScreen';

const mockPush = jest.fn();
const mockPopTo = jest.fn();
jest.mock('App/navigation/navigationHandle', () => ({
  ...jest.requireActual('App/navigation/navigationHandle'),
  getInstance: () => ({push: mockPush, popTo: mockPopTo, getCurrentRoute: () => undefined}),
}));

const {ekbId, deliveryTypes, deliveryCategories} = Constants;
const MINSK = 26162465;
const SELECTED_BEFORE = 410;
const BEFORE: OrderRecord = {
  deliveryTypeId: deliveryTypes.zvPickup,
  pickup_point_id: SELECTED_BEFORE,
};

/** API methods that fail. */
let failing: string[] = [];
/** API methods that never respond. */
let unanswered: string[] = [];
/** Responses by API method, instead of those of the sample shop. */
let answers: Record<string, unknown> = {};

const open = async (Screen: ComponentType<never>, params: object = {}, cityId: number = ekbId) => {
  const api = new Proxy(
    {},
    {
      get:
        (_methods, name) =>
        async (...args: unknown[]) => {
          if (unanswered.includes(String(name))) {
            return new Promise(() => undefined);
          }
          return failing.includes(String(name))
            ? mockClientError()()
            : (answers[String(name)] ?? respond(String(name), args));
        },
    },
  );
  const {store} = startTestStore(api, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.userSuccess(memory.buyer));
  const city = cities.find(({id}) => id === cityId);
  store.dispatch(locationActions.setCitySuccess({...city, id: cityId}));
  store.dispatch(orderDraftActions.updateOrderData(BEFORE));
  const Page = Screen as unknown as ComponentType<AnyScreenProps>;
  const route = {key: 'a', name: 'a', params} as never;
  renderInApp(
    <>
      <Page navigation={{setParams: () => undefined} as never} route={route} />
      <SwipeModal />
    </>,
    {store},
  );
  return () => orderSelector(store.getState());
};

const street = (name: string) => `Екатеринбург, ул. ${name}`;
const SELECT = 'Заберу здесь';

test.each<
  [what: string, Screen: ComponentType<never>, params: object, presses: string[], point: number]
>([
  [
    'a pickup point in the list can be selected',
    DeliveriesMapScreen,
    {},
    [street('Ленина, 50'), SELECT],
    411,
  ],
  [
    'a pickup point with conditions is not selected before the user accepts them',
    DeliveriesMapScreen,
    {},
    [street('Гоголя, 16'), SELECT],
    SELECTED_BEFORE,
  ],
  [
    'a pickup point with conditions is selected after the user accepts them',
    DeliveriesMapScreen,
    {},
    [street('Гоголя, 16'), SELECT, 'Принять'],
    417,
  ],
  [
    'the pickup point with which the map opens can be selected',
    DeliveriesMapScreen,
    {pointId: 416},
    [SELECT],
    416,
  ],
  [
    'closing a pickup point leads back to the list of points',
    DeliveriesMapScreen,
    {pointId: 416},
    ['Закрыть', street('Мира, 27'), SELECT],
    413,
  ],
  [
    'a saved pickup point can be selected',
    SavedPickupPointsScreen,
    {},
    [street('Пушкина, 7')],
    416,
  ],
  [
    'a saved pickup point that is closed can’t be selected',
    SavedPickupPointsScreen,
    {},
    [street('Театральная, 8')],
    SELECTED_BEFORE,
  ],
  [
    'a pickup point can be selected on its own page',
    DeliveryDetailsScreen,
    {pointId: 412, isOrdering: true},
    [SELECT],
    412,
  ],
])('%s', async (_what, Screen, params, presses, point) => {
  const getOrder = await open(Screen, params);
  await press(...presses);
  expect(getOrder().pickup_point_id).toBe(point);
  expect(mockPopTo.mock.calls).toEqual(point === SELECTED_BEFORE ? [] : [['OrderSteps']]);
});

test.each<
  [
    what: string,
    cityId: number,
    categoryId: number,
    presses: string[],
    order: OrderRecord,
    pages: string[],
  ]
>([
  [
    'a place where a delivery car stops is selected after the user accepts its conditions',
    ekbId,
    deliveryCategories.car,
    [street('Складская, 12'), 'Принять'],
    {deliveryTypeId: deliveryTypes.cityCar},
    [],
  ],
  [
    'without an address, selecting a courier abroad opens the address form',
    MINSK,
    deliveryCategories.courier,
    ['Доставка службой Тавимарт до\u00a0двери'],
    BEFORE,
    ['DeliveryAddress'],
  ],
  [
    'without an address, selecting a courier in Russia opens the map',
    ekbId,
    deliveryCategories.courier,
    ['Доставка службой Тавимарт до\u00a0двери'],
    BEFORE,
    ['MapAddress'],
  ],
])('%s', async (_what, cityId, deliveryCategoryId, presses, order, pages) => {
  const getOrder = await open(DeliveriesScreen, {deliveryCategoryId}, cityId);
  await press(...presses);
  expect(getOrder()).toMatchObject(order);
  expect(mockPush.mock.calls.map(([name]) => name)).toEqual(pages);
});

test('if two services use the same pickup point, the service whose row was pressed in the list delivers the order', async () => {
  const point = {id: 411, address: 'Мира, 1', cost: 0};
  const services = {
    _50: {id: 50, code: 'tavimart', pickup_point: [point]},
    _52: {id: 52, code: 'partners', group: 'five_post', pickup_point: [point]},
  };
  const data = {items: [{id: deliveryCategories.pickup, items: services}]};
  answers = {getDeliveryTypes: {ok: true, status: 200, data}};
  const getOrder = await open(DeliveriesMapScreen);
  // Two rows have this address. `press` uses the lower one.
  await press('Мира, 1');
  // Press the marker that both services share: the service must stay the same.
  act(() => screen.UNSAFE_getByType(MarkerMap).props.onPressMarker?.(411));
  await press(SELECT);
  expect(getOrder()).toMatchObject({deliveryTypeId: 52, pickup_point_id: 411});
});

test('if the details of a pickup point fail to load, its basic data stays and the user can retry', async () => {
  failing = ['getPickupInfo'];
  await open(DeliveryDetailsScreen, {pointId: 412, isOrdering: true});
  await screen.findByText('Не удалось загрузить подробности. Попробовать ещё раз');
  screen.getByText(SELECT);
  failing = [];
  await press('Попробовать ещё раз');
  await screen.findByText('Как добраться');
});

test('a pickup point shows no payment methods until those for the order are loaded', async () => {
  unanswered = ['getDeliveryPayments'];
  await open(DeliveryDetailsScreen, {pointId: 412, isOrdering: true});
  await screen.findByText('Как добраться');
  expect(screen.queryByText('Способы оплаты')).toBeNull();
});

test.each([
  {failure: 'only they failed to load', others: [], button: 'Попробовать ещё раз'},
  {failure: 'all delivery data failed to load', others: ['getDeliveryTypes'], button: 'Обновить'},
])(
  'one press on the retry button reloads the saved pickup points if $failure',
  async ({others, button}) => {
    failing = ['getSavedPickupPoints', ...others];
    await open(SavedPickupPointsScreen);
    await screen.findByText(button);
    failing = [];
    await press(button);
    await screen.findByText(street('Пушкина, 7'));
  },
);

beforeEach(() => {
  failing = [];
  unanswered = [];
  answers = {};
  jest.clearAllMocks();
});
