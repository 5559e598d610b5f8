import type {ApiResponse} from 'App/api/ApiResponse';
import type {UserDeliveryAddress} from 'App/api/records/delivery';
import type {City} from 'App/api/records/location';
import type {OrderRecord, PlacedOrder} from 'App/api/records/order';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {respond} from 'App/fixtures/respond';
import {cities} from 'App/fixtures/shop/cities';
import {sampleItems} from 'App/fixtures/shop/items';
import {createId, memory, resetMemory, toRows} from 'App/fixtures/shop/memory';
import {isInStock} from 'App/fixtures/shop/records';
import {getDeliveryTypeById, getPoints} from 'App/helpers/delivery/deliveries';
import {toDates} from 'App/helpers/delivery/deliveryChoice';
import {getOfferedServices} from 'App/helpers/delivery/deliveryPlan';
import {toList} from 'App/helpers/server/coerce';
import {useOrganizerDelivery} from 'App/screens/delivery/useOrganizerDelivery';
import {locationActions, selectedCity} from 'App/store/location';
import type {OrderChoices} from 'App/store/order/choices';
import {getDeliveryPatch} from 'App/store/order/chosenDelivery';
import {deliveryTypesSelector} from 'App/store/order/deliveryChoices';
import {orderDraftActions} from 'App/store/order/draft';
import {WITHOUT_DELIVERY} from 'App/store/order/draftUpdate';
import {selectJPOrganizers} from 'App/store/order/organizers';
import {getOrderToPlace, placingActions} from 'App/store/order/placing';
import {selectCurrentOrderInfo, selectOrderSum} from 'App/store/order/totals';
import {selectOrder, selectOrderTotals} from 'App/store/order/wholeOrder';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {createSeededRandom, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {pick} from 'es-toolkit/object/pick';
import {useChosenDelivery} from './delivery/useChosenDelivery';
import {useDeliveryMethods, useSyncDeliveryChoice} from './delivery/useDeliveryMethods';
import {useBonus} from './details/useBonus';
import {useOrderInfo} from './useOrderInfo';
import {usePaymentTypes} from './usePaymentTypes';

const CHANGES = 300;
const BUYER = {contact_name: 'Анна', contact_phone: '79120000000', person_type: 1};
const CODES = ['PERVIY300', 'UYUT10', 'НЕТТАКОГО'];
/** Cities with different delivery methods. */
const TOWNS = ['Екатеринбург', 'Москва', 'Минск', 'Мирила', 'Диксон', 'Тюмень'];
const towns = cities.filter(({name = ''}) => TOWNS.includes(name));
const FAILURES: ApiResponse[] = [
  {ok: false, status: 500, problem: 'SERVER_ERROR'},
  {ok: false, problem: 'TIMEOUT_ERROR'},
];

/** Runs the hooks of the checkout pages, which load data and update the order. */
const useCheckout = () => {
  const offer = useDeliveryMethods();
  useSyncDeliveryChoice();
  const delivery = useChosenDelivery();
  const payments = usePaymentTypes();
  const organize = useOrganizerDelivery();
  return {offer, delivery, payments, organize, summary: useOrderInfo(), bonus: useBonus()};
};
type CheckoutHooks = ReturnType<typeof useCheckout>;
const Checkout = ({hooks}: {hooks: CheckoutHooks}) => {
  Object.assign(hooks, useCheckout());
  return null;
};

/** Prepares a checkout with the sample shop. Renders no pages, only their hooks. */
const start = (request: (name: string, args: unknown[]) => Promise<ApiResponse> = respond) => {
  const api = new Proxy(
    {},
    {
      get:
        (_methods, name) =>
        (...args: unknown[]) =>
          request(String(name), args),
    },
  );
  const {store} = startTestStore(api, ...orderBindings);
  const {dispatch} = store;
  const setCity = (settlement: City) => {
    memory.buyer = {...memory.buyer, settlement};
    dispatch(locationActions.setCitySuccess(settlement));
  };
  dispatch(stuffActions.saveConnectionStatus(true));
  dispatch(stuffActions.getManifestSuccess({showBonus: true} as never));
  dispatch(userActions.userSuccess(memory.buyer));
  setCity(towns[0] as City);
  const hooks = {} as CheckoutHooks;
  return {
    ...store,
    hooks,
    setCity,
    open: () => {
      dispatch(orderDraftActions.createOrderData(BUYER));
      renderInApp(<Checkout hooks={hooks} />, {store});
    },
    change: (order: Parameters<typeof orderDraftActions.updateOrderData>[0]) =>
      dispatch(orderDraftActions.updateOrderData(order)),
    /** Selects a delivery service, whichever category it belongs to. */
    choose: (id: number, choice: {pointId?: number; address?: UserDeliveryAddress} = {}) => {
      const service = getDeliveryTypeById(deliveryTypesSelector(store.getState()), id);
      if (!service) {
        throw new Error(`The shop doesn't offer service ${id}`);
      }
      const patch = getDeliveryPatch(store.getState(), {service, ...choice});
      dispatch(orderDraftActions.updateOrderData(patch));
    },
  };
};

// Load the code of the sample shop before the tests. Otherwise the first responses arrive late, and
// a seed doesn't always lead to the same result.
beforeAll(() => respond('getDeliveryTypes', []));
beforeEach(() => jest.useFakeTimers({now: new Date(2026, 11, 24, 12)}));
afterEach(() => {
  resetMemory();
  jest.useRealTimers();
});

type TestCheckout = ReturnType<typeof start>;
type Step = (checkout: TestCheckout) => void;

const {zvPickup, addressDelivery, anotherCompanyHome, boxberryHome, russianPostForeignToDoor} =
  Constants.deliveryTypes;
const {privatePerson, legalEntity} = Constants.personTypes;
const {cash, instantCard, yandexSplit, yandexSplitPostPayment} = Constants.paymentTypes;
const SPLIT_LATER = {paymentTypeId: yandexSplit, postPaymentId: yandexSplitPostPayment};
const MOVERS = 38;
const WITHOUT_MOVERS = 37;
const [mir] = memory.cards;
const house = {
  street: 'Садовая',
  house_num: '12',
  unrestricted_value: 'г Екатеринбург, Садовая, 12',
};

const pickup: Step = ({choose}) => choose(zvPickup, {pointId: 410});
const slowCourier: Step = ({choose}) => choose(boxberryHome, {address: house});
const courier: Step = ({choose}) => choose(addressDelivery, {address: house});
const organiser: Step = ({hooks, getState}) => {
  const [{id, jp_pickup_delivery: points} = {id: 0}] = selectJPOrganizers(getState());
  hooks.organize(id, {point: points?.[0]});
};
const takeDay =
  (shipmentIndex: number, day: number): Step =>
  ({hooks: {delivery}}) => {
    const option = delivery.offer.variants[delivery.variant]?.[shipmentIndex]?.dateSelector[day];
    delivery.chooseDay(shipmentIndex, {dates: option && toDates(option)});
  };
const press =
  (shipmentIndex: number, serviceId: number): Step =>
  ({hooks: {delivery}}) => {
    const shipment = delivery.offer.variants[delivery.variant]?.[shipmentIndex];
    const offered = shipment ? getOfferedServices(delivery.offer, shipment) : [];
    const pressed = offered.find(({id}) => id === serviceId);
    delivery.toggleExtraService(shipmentIndex, pressed as NonNullable<typeof pressed>);
  };
const together: Step = ({hooks}) => hooks.delivery.chooseVariant(0);
const split: Step = ({hooks}) => hooks.delivery.chooseVariant(1);
const take =
  (choices: OrderChoices): Step =>
  ({change}) =>
    change(choices);
const visitCart: Step = ({dispatch}) => dispatch(orderDraftActions.createOrderData(BUYER));
const placeOrder: Step = ({dispatch}) => dispatch(placingActions.createOrderSuccess({id: 5}));
/** Changes only the city, and keeps the chosen delivery. */
const changeCity =
  (name: string): Step =>
  ({setCity}) =>
    setCity(towns.find(town => town.name === name) as City);
/** Changes the city as the user does, which also clears the delivery. */
const chooseCity =
  (name: string): Step =>
  checkout => {
    checkout.change(WITHOUT_DELIVERY);
    changeCity(name)(checkout);
  };

/**
 * Returns the delivery day of each shipment, followed by the ids of its extra services: "25.12 38".
 */
const describeShipments = ({delivery_dates = []}: OrderRecord) =>
  delivery_dates.map(({dates, extra_services}) =>
    [dates?.from?.slice(0, 5), ...(extra_services ?? [])].join(' '),
  );

// The cart contains an item of the marketplace and one of a partner, which arrives four days later.
test.each<{
  title: string;
  steps: Step[];
  isHeavy?: boolean;
  parcels?: string[];
  order?: OrderRecord;
}>([
  {
    title:
      'by default, shipments arrive on the first possible day, even after they were combined and split again',
    steps: [pickup, together, split],
    parcels: ['25.12', '29.12'],
  },
  {
    title:
      'by default, shipments arrive on the first possible day, even after a change of the delivery service',
    steps: [pickup, slowCourier, pickup],
    parcels: ['25.12', '29.12'],
  },
  {
    title: 'a chosen delivery day is selected again when it becomes available again',
    steps: [pickup, takeDay(0, 2), together, split, courier, pickup],
    parcels: ['27.12', '29.12'],
  },
  {
    title: 'each shipment of an order has its own delivery day',
    steps: [pickup, takeDay(0, 1), takeDay(1, 2)],
    parcels: ['26.12', '31.12'],
  },
  {
    title: 'movers for one shipment are ordered once, even after it was combined and split again',
    steps: [courier, press(0, MOVERS), together, split],
    parcels: ['25.12 38', '29.12'],
  },
  {
    title: 'movers for the combined shipment are ordered once after it is split',
    steps: [courier, together, press(0, MOVERS), split],
    parcels: ['25.12 38', '29.12'],
  },
  {
    title:
      'movers that the user has declined stay declined after the shipments were combined and split again',
    isHeavy: true,
    steps: [courier, press(0, MOVERS), press(1, WITHOUT_MOVERS), together, split],
    parcels: ['25.12', '29.12 37'],
  },
  {
    title: 'preselected movers are removed when the order is no longer heavy',
    isHeavy: true,
    steps: [
      courier,
      () => {
        memory.cart = memory.cart.map(row => ({...row, qty: 1}));
      },
      visitCart,
    ],
    parcels: ['25.12', '29.12'],
  },
  {
    title: 'all choices in the checkout are kept during a visit to the cart',
    steps: [
      courier,
      takeDay(0, 1),
      press(0, MOVERS),
      take({paymentTypeId: instantCard, card_data: mir, isSpendingBonuses: true}),
      take({contact_name: 'Ольга'}),
      visitCart,
    ],
    parcels: ['26.12 38', '29.12'],
    order: {contact_name: 'Ольга', card_data: mir, bonus: expect.stringMatching(/^-/)},
  },
  {
    title:
      "after an order is placed, the next order doesn't start with the same delivery day and card",
    steps: [
      courier,
      takeDay(0, 1),
      press(0, MOVERS),
      take({paymentTypeId: instantCard, card_data: mir, isSpendingBonuses: true}),
      placeOrder,
      visitCart,
    ],
    parcels: ['25.12', '29.12'],
    order: {paymentTypeId: instantCard, card_data: undefined, bonus: expect.stringMatching(/^\+/)},
  },
  {
    title: "a payment method isn't used while it is unavailable for the selected delivery",
    steps: [pickup, take({paymentTypeId: cash}), slowCourier],
    order: {paymentTypeId: undefined},
  },
  {
    title: 'a payment method is selected again when it becomes available again',
    steps: [pickup, take({paymentTypeId: cash}), slowCourier, pickup],
    order: {paymentTypeId: cash},
  },
  {
    title: "payment on receipt isn't used while only immediate payment is available",
    steps: [pickup, take(SPLIT_LATER), slowCourier],
    order: {...SPLIT_LATER, postPaymentId: undefined},
  },
  {
    title: 'payment on receipt is selected again when it becomes available again',
    steps: [pickup, take(SPLIT_LATER), slowCourier, pickup],
    order: SPLIT_LATER,
  },
  {
    title:
      'delivery through a manager that was selected automatically is deselected when there are other methods',
    steps: [chooseCity('Диксон'), changeCity('Екатеринбург')],
    order: {deliveryTypeId: undefined, paymentTypeId: undefined},
  },
  {
    title: "the courier's address is removed if the user selects another delivery company",
    steps: [courier, ({choose}) => choose(anotherCompanyHome)],
    order: {deliveryTypeId: anotherCompanyHome, userDeliveryAddress: undefined},
  },
  {
    title: "a comment for an organiser isn't sent if the user selects another delivery",
    steps: [take({jp_purchase_id: 8, comment: 'Марина, позвоните'}), pickup],
    order: {comment: undefined},
  },
  {
    title: "an order through an organiser contains neither the company nor the courier's address",
    steps: [courier, take({delivery_kladr_id: '66', person_type: legalEntity.id}), organiser],
    order: {type: 'jp-request', person_type: privatePerson.id, delivery_kladr_id: undefined},
  },
  {
    title: 'an organiser is deselected when the city changes',
    steps: [organiser, chooseCity('Москва')],
    order: {type: 'user-order', jp_purchase_id: undefined},
  },
  {
    title: "an organiser is deselected when only the partners' items are ordered",
    steps: [organiser, ({dispatch}) => dispatch(orderDraftActions.setRemoteOrder())],
    order: {type: 'user-order', jp_purchase_id: undefined, jp_delivery_pickup_id: undefined},
  },
  {
    title: 'for international mail, the name in the order is in Latin letters',
    steps: [
      chooseCity('Минск'),
      ({choose}) => choose(russianPostForeignToDoor),
      take({international_form: {address: 'Mira/5'}}),
    ],
    order: {contact_name: 'Anna'},
  },
  {
    title:
      'after a switch from international mail to a domestic delivery, the name is in Russian again',
    steps: [
      chooseCity('Минск'),
      ({choose}) => choose(russianPostForeignToDoor),
      take({international_form: {address: 'Mira/5'}, latin_name: 'Anna S.'}),
      chooseCity('Екатеринбург'),
      pickup,
    ],
    order: {contact_name: 'Анна'},
  },
])('$title', async ({steps, isHeavy, parcels, order = {}}) => {
  const wait = () => act(() => jest.advanceTimersByTimeAsync(1000));
  memory.cart = toRows([
    ['mug', 1],
    ['bicycle', isHeavy ? 9 : 1],
  ]);
  const checkout = start();
  checkout.open();
  await wait();
  for (const step of steps) {
    act(() => step(checkout));
    await wait();
  }
  const found = selectOrder(checkout.getState());
  if (parcels) {
    expect(describeShipments(found)).toEqual(parcels);
  }
  expect(pick(found, Object.keys(order) as (keyof OrderRecord)[])).toEqual(order);
});

// With these seeds, the test has found bugs: lost responses and the delivery costs of an old cart
// made an order more expensive than shown.
test.each([4, 6, 15])(
  'after random changes in the checkout, the order costs exactly what the last step shows (seed %s)',
  async seed => {
    const random = createSeededRandom(seed * 7919);
    const pickAny = <Entry,>(entries: readonly Entry[] = []) =>
      entries[random(entries.length || 1)];

    /**
     * Delays responses, and replaces some with errors. Only `createOrder` always responds
     * immediately.
     */
    const request = async (name: string, args: unknown[]) => {
      const response = await respond(name, args);
      if (name === 'createOrder') {
        return response;
      }
      await new Promise(resolve => setTimeout(resolve, random(900)));
      return FAILURES[random(8)] ?? response;
    };
    const {dispatch, getState, hooks, change, choose, open, ...checkout} = start(request);
    const getOrder = () => selectOrder(getState());
    const setCity = () => checkout.setCity(pickAny(towns) as City);
    const fillCart = () => {
      memory.cart = sampleItems
        .filter(good => isInStock(good) && random(good.picture === 'bicycle' ? 2 : 12) === 0)
        .map(({id}) => ({id: createId(), itemId: id, qty: 1 + random(20), isSelected: true}));
    };
    /** Simulates a change of the cart on the website, after which the user returns to the app. */
    const changeCart = () => {
      if (selectCurrentOrderInfo(getState()) && !getState().order.placedOrder) {
        fillCart();
        hooks.summary.refresh();
      }
    };
    const begin = () => {
      fillCart();
      dispatch(orderDraftActions.createOrderData(BUYER));
    };
    setCity();
    fillCart();
    open();

    /**
     * Returns a random address. The farther it is from the city centre, the more expensive is the
     * delivery.
     */
    const findHouse = () => {
      const {id, kladr_id, latitude, longitude} = selectedCity(getState());
      const house = random(10);
      const north = String(Number(latitude) + house / 50);
      return {
        street: 'Садовая',
        house_num: String(house),
        settlement_id: id,
        city_kladr_id: String(kladr_id),
        address_coords: {latitude: north, longitude: String(longitude)},
      };
    };
    const chooseService = () => {
      const service = pickAny(
        toList(deliveryTypesSelector(getState()))
          .filter(({is_enabled}) => is_enabled)
          .flatMap(({items}) => Object.values(items ?? {})),
      );
      if (service) {
        const pointId = pickAny(getPoints(service))?.id;
        const address = service.type === Constants.deliveryType.address ? findHouse() : undefined;
        choose(service.id, {pointId, address});
      }
    };
    const changeShipment = () => {
      const {offer, variant, dates, chooseDay, toggleExtraService} = hooks.delivery;
      const shipmentIndex = random(dates.length || 1);
      const shipment = offer.variants[variant]?.[shipmentIndex];
      if (shipment && dates[shipmentIndex]) {
        const day = pickAny(shipment.dateSelector);
        chooseDay(shipmentIndex, {...day?.params, ...pickAny(day?.deliveryInterval)?.params});
        const pressed = random(2) ? pickAny(getOfferedServices(offer, shipment)) : undefined;
        if (pressed) {
          toggleExtraService(shipmentIndex, pressed);
        }
      }
    };
    const changeVariant = () => hooks.delivery.chooseVariant(random(2));
    const choosePayment = () => {
      const type = pickAny(hooks.payments.offer?.types);
      if (type) {
        change({paymentTypeId: type.id});
      }
    };
    const typeCode = () => {
      const promoCode = pickAny(CODES) ?? '';
      const orderSum = selectOrderSum(getState());
      dispatch(orderDraftActions.validatePromoCodeRequest({promoCode, orderSum}));
    };
    const switchBonuses = () => {
      if (hooks.bonus.offer && !getOrder().promo_code) {
        change({isSpendingBonuses: random(3) > 0});
      }
    };
    const tryAgain = () => {
      hooks.offer.load();
      hooks.delivery.loadExtraServices();
      hooks.payments.load();
      hooks.summary.load();
    };
    const changes = [
      ...[setCity, begin, changeCart, () => dispatch(orderDraftActions.setRemoteOrder())],
      ...[chooseService, chooseService, chooseService, changeVariant, changeVariant],
      ...[changeShipment, changeShipment, changeShipment, changeShipment],
      ...[choosePayment, choosePayment, choosePayment, switchBonuses, switchBonuses],
      ...[typeCode, () => dispatch(orderDraftActions.deletePromoCode()), tryAgain, tryAgain],
    ];

    const canOrder = () => {
      const {offer, delivery, summary, bonus} = hooks;
      const isDeliveryKnown = !offer.isPending && !offer.hasFailed;
      const isSumKnown =
        selectOrderSum(getState()) !== undefined && !summary.hasFailed && !summary.isLoading;
      const isPaymentChosen = getOrder().paymentTypeId !== undefined;
      const isChosen = !!delivery.deliveryService && isPaymentChosen;
      return isChosen && isDeliveryKnown && isSumKnown && !bonus.isPending;
    };
    /**
     * Places the order. Then restores the sample shop, so that the next order has the same cart.
     */
    const placeOrder = async () => {
      const kept = {...memory};
      const onSuccess = jest.fn<void, [PlacedOrder]>();
      const order = getOrderToPlace(getOrder());
      dispatch(placingActions.createOrderRequest({order, onSuccess}));
      await act(() => jest.advanceTimersByTimeAsync(1));
      Object.assign(memory, kept);
      return onSuccess.mock.calls[0]?.[0];
    };

    let orders = 0;
    for (let count = 0; count < CHANGES; count++) {
      act(() => void pickAny(changes)?.());
      await act(() => jest.advanceTimersByTimeAsync(random(3000)));
      const {total} = selectOrderTotals(getState());
      const placed = canOrder() ? await placeOrder() : undefined;
      if (placed) {
        expect(placed.total).toBe(total);
        orders++;
      }
    }
    // Make sure that enough orders were placed for the test to prove something.
    expect(orders).toBeGreaterThan(CHANGES / 20);
  },
);
