import type {ApiResponse} from 'App/api/ApiResponse';
import type {City} from 'App/api/records/location';
import type {PlacedOrder} from 'App/api/records/order';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {respond} from 'App/fixtures/respond';
import {cities} from 'App/fixtures/shop/cities';
import {goods} from 'App/fixtures/shop/goods';
import {createId, forget, memory} from 'App/fixtures/shop/memory';
import {isInStock} from 'App/fixtures/shop/records';
import {getPoints} from 'App/helpers/delivery/deliveries';
import {getOfferedServices, toggleService} from 'App/helpers/delivery/deliveryPlan';
import {toList} from 'App/helpers/server/answers';
import {locationActions, selectedCity} from 'App/store/location';
import {getChosenDelivery} from 'App/store/order/chosenDelivery';
import {deliveryTypesSelector} from 'App/store/order/deliveryChoices';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {getBonusChoice} from 'App/store/order/paymentChoices';
import {getOrderToPlace, placingActions} from 'App/store/order/placing';
import {selectOrderSum, selectOrderTotals} from 'App/store/order/totals';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {createRandom, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {useDeliveryOffer, useOfferedChoice} from './delivery/useDeliveryOffer';
import {useShipments} from './delivery/useShipments';
import {useBonus} from './details/useBonus';
import {useOrderInfo} from './useOrderInfo';
import {usePaymentTypes} from './usePaymentTypes';

const CHANGES = 300;
const BUYER = {contact_name: 'Анна', contact_phone: '79120000000', person_type: 1};
const CODES = ['PERVIY300', 'UYUT10', 'НЕТТАКОГО'];
/** Each has its own ways of delivery. */
const TOWNS = ['Екатеринбург', 'Москва', 'Минск', 'Мирила', 'Диксон', 'Тюмень'];
const towns = cities.filter(({name = ''}) => TOWNS.includes(name));
const FAILURES: ApiResponse[] = [
  {ok: false, status: 500, problem: 'SERVER_ERROR'},
  {ok: false, problem: 'TIMEOUT_ERROR'},
];

/** All that the pages of the checkout do by themselves. */
const useCheckout = () => {
  const offer = useDeliveryOffer();
  useOfferedChoice();
  const shipments = useShipments();
  const payments = usePaymentTypes();
  return {offer, shipments, payments, summary: useOrderInfo(), bonus: useBonus()};
};
type CheckoutNow = ReturnType<typeof useCheckout>;
const Checkout = ({now}: {now: CheckoutNow}) => {
  Object.assign(now, useCheckout());
  return null;
};

// All answers are there from the first question on, so that chance is the same each time.
beforeAll(() => respond('getDeliveryTypes', []));
beforeEach(() => jest.useFakeTimers({now: new Date(2026, 11, 24, 12)}));
afterEach(() => {
  forget();
  jest.useRealTimers();
});

// These found lost answers that made an order dearer than it was shown.
test.each([4, 5, 15])(
  'whatever a buyer changes, he pays what the check step shows, to the kopeck (%s)',
  async seed => {
    const random = createRandom(seed * 7919);
    const pick = <Entry,>(entries: readonly Entry[] = []) => entries[random(entries.length || 1)];

    /** Late, refused or lost, but for the order itself. */
    const request = async (name: string, args: unknown[]) => {
      const response = await respond(name, args);
      if (name === 'createOrder') {
        return response;
      }
      await new Promise(resolve => setTimeout(resolve, random(900)));
      return FAILURES[random(8)] ?? response;
    };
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
    const {dispatch, getState} = store;
    const getDraft = () => orderSelector(getState());
    const change = (order: Parameters<typeof orderDraftActions.updateOrderData>[0]) =>
      dispatch(orderDraftActions.updateOrderData(order));

    const setCity = () => {
      const settlement = pick(towns) as City;
      memory.buyer = {...memory.buyer, settlement};
      dispatch(locationActions.setCitySuccess(settlement));
    };
    const begin = () => {
      memory.cart = goods
        .filter(good => isInStock(good) && random(good.picture === 'bicycle' ? 2 : 12) === 0)
        .map(({id}) => ({id: createId(), itemId: id, qty: 1 + random(20), isSelected: true}));
      dispatch(orderDraftActions.createOrderData(BUYER));
    };
    dispatch(stuffActions.saveConnectionStatus(true));
    dispatch(stuffActions.getManifestSuccess({showBonus: true} as never));
    dispatch(userActions.userSuccess(memory.buyer));
    setCity();
    begin();
    const now = {} as CheckoutNow;
    renderInApp(<Checkout now={now} />, {store});

    /** The farther from the middle of the town, the dearer. */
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
      const service = pick(
        toList(deliveryTypesSelector(getState()))
          .filter(({is_enabled}) => is_enabled)
          .flatMap(({items}) => Object.values(items ?? {})),
      );
      if (service) {
        const pointId = pick(getPoints(service))?.id;
        const address = service.type === Constants.deliveryType.address ? findHouse() : undefined;
        change(getChosenDelivery(getState(), {service, pointId, address}));
      }
    };
    const changeShipment = () => {
      const {offer, variant, dates, change: changeDates} = now.shipments;
      const place = random(dates.length || 1);
      const shipment = offer.variants[variant]?.[place];
      const date = dates[place];
      if (shipment && date) {
        const day = pick(shipment.dateSelector);
        const hours = pick(day?.deliveryInterval);
        const offered = getOfferedServices(offer, shipment);
        const service = random(2) ? pick(offered) : undefined;
        const extra_services = service
          ? toggleService(offered, date.extra_services ?? [], service)
          : date.extra_services;
        changeDates(dates.with(place, {...date, ...day?.params, ...hours?.params, extra_services}));
      }
    };
    const changeVariant = () => {
      if (now.shipments.offer.variants.length > 1) {
        now.shipments.changeVariant(random(2));
      }
    };
    const choosePayment = () => {
      const type = pick(now.payments.offer?.types);
      if (type) {
        change({paymentTypeId: type.id});
      }
    };
    const typeCode = () => {
      const promoCode = pick(CODES) ?? '';
      const orderSum = selectOrderSum(getState());
      dispatch(orderDraftActions.validatePromoCodeRequest({promoCode, orderSum}));
    };
    const switchBonuses = () => {
      if (now.bonus.offer && !getDraft().promo_code) {
        change({bonus: getBonusChoice(now.bonus.offer, random(3) > 0)});
      }
    };
    const tryAgain = () => {
      now.offer.load();
      now.shipments.loadServices();
      now.payments.load();
      now.summary.load();
    };
    const changes = [
      ...[setCity, begin, () => dispatch(orderDraftActions.setRemoteOrder())],
      ...[chooseService, chooseService, chooseService, changeVariant, changeVariant],
      ...[changeShipment, changeShipment, changeShipment, changeShipment],
      ...[choosePayment, choosePayment, choosePayment, switchBonuses, switchBonuses],
      ...[typeCode, () => dispatch(orderDraftActions.deletePromoCode()), tryAgain, tryAgain],
    ];

    /** No step holds the buyer back. */
    const canOrder = () => {
      const {offer, shipments, summary, bonus} = now;
      const isDeliveryKnown = !offer.isLoading && !offer.hasFailed && !shipments.isLoading;
      const isSumKnown = selectOrderSum(getState()) !== undefined && !summary.hasFailed;
      const isPaymentChosen = getDraft().paymentTypeId !== undefined;
      const isChosen = !!shipments.service && isPaymentChosen;
      return isChosen && isDeliveryKnown && isSumKnown && !bonus.isAwaited;
    };
    /** The shop forgets the order at once, so that the buyer goes on with the same cart. */
    const placeOrder = async () => {
      const kept = {...memory};
      const onSuccess = jest.fn<void, [PlacedOrder]>();
      const order = getOrderToPlace(getDraft());
      dispatch(placingActions.createOrderRequest({order, onSuccess}));
      await act(() => jest.advanceTimersByTimeAsync(1));
      Object.assign(memory, kept);
      return onSuccess.mock.calls[0]?.[0];
    };

    let orders = 0;
    for (let count = 0; count < CHANGES; count++) {
      act(() => void pick(changes)?.());
      await act(() => jest.advanceTimersByTimeAsync(random(3000)));
      const {total} = selectOrderTotals(getState());
      const placed = canOrder() ? await placeOrder() : undefined;
      if (placed) {
        expect(placed.total).toBe(total);
        orders++;
      }
    }
    // Often enough to prove something.
    expect(orders).toBeGreaterThan(CHANGES / 20);
  },
);
