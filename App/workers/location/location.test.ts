import type {City} from 'App/api/records/location';
import {locationActions} from 'App/store/location';
import {orderSelector} from 'App/store/order/draft';
import {draftUpdateActions} from 'App/store/order/draftUpdate';
import {userActions} from 'App/store/user';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from 'App/workers/testStore';
import {delay} from 'es-toolkit/promise/delay';
import {locationBindings} from './location';

const omsk: City = {id: 7, name: 'Омск', country: 'RU'};
const start = (api: Parameters<typeof startTestStore>[0]) =>
  startTestStore(api, ...locationBindings);

describe('the city', () => {
  test('a search for a city shows the results, but selects none of them', async () => {
    const getCityAnswer = mockSuccess({items: [omsk]});
    const {store} = start({getCity: getCityAnswer});
    store.dispatch(locationActions.cityRequest(' Омск '));
    await flushPromises();
    expect(getCityAnswer).toHaveBeenCalledWith('Омск');
    expect(store.getState().location).toMatchObject({
      cityList: {data: [omsk]},
      selectedCity: {},
    });
    expect(store.getState().user.cityId).toBeNull();
  });

  test("after the user's city is detected, it is selected, and its promotions load", async () => {
    const {store, types} = start({getCity: mockSuccess({items: [omsk]})});
    store.dispatch(locationActions.cityRequest());
    await flushPromises();
    expect(store.getState().location).toMatchObject({
      selectedCity: omsk,
      isPartnerGoodsAvailable: true,
      fetching: false,
    });
    expect(store.getState().user.cityId).toBe(7);
    expect(types()).toContain('GET_OFFERS_REQUEST');
  });

  test.each([
    {late: 'a city that is detected later', ask: locationActions.cityRequest()},
    {late: 'details of the previous city that arrive late', ask: locationActions.idCityRequest(1)},
  ])('a city selected by the user is not replaced by $late', async ({ask}) => {
    const minsk = {id: 1, name: 'Минск'};
    const {store} = start({
      setCity: mockSuccess({}),
      getCity: jest.fn(() => delay(5).then(mockSuccess({items: [minsk]}))),
      getCityById: jest.fn(() => delay(5).then(mockSuccess(minsk))),
    });
    store.dispatch(locationActions.setStartCity(1));
    store.dispatch(ask);
    store.dispatch(locationActions.setCityRequest({city: omsk}));
    await delay(20);
    expect(store.getState().location).toMatchObject({selectedCity: omsk, fetching: false});
    expect(store.getState().user.cityId).toBe(omsk.id);
  });

  test.each([
    {name: 'if the detection of the city fails, it is repeated until it succeeds', id: 1},
    {
      name: 'if the user selects a city before the detection succeeds, their choice stays',
      meanwhile: locationActions.setCityRequest({city: omsk}),
      id: 7,
    },
    {
      name: 'if a city loads by its id before the detection succeeds, that city stays',
      meanwhile: locationActions.idCityRequest(7),
      id: 7,
    },
  ])('$name', async ({meanwhile, id}) => {
    jest.useFakeTimers();
    const getCity = mockServerError();
    const {store} = start({getCity, setCity: mockSuccess({}), getCityById: mockSuccess(omsk)});
    store.dispatch(locationActions.cityRequest());
    await jest.advanceTimersByTimeAsync(1500);
    if (meanwhile) {
      store.dispatch(meanwhile);
    }
    getCity.mockImplementation(mockSuccess({items: [{id: 1, name: 'Минск'}]}) as typeof getCity);
    await jest.advanceTimersByTimeAsync(60_000);
    jest.useRealTimers();
    expect(store.getState().location).toMatchObject({selectedCity: {id}, fetching: false});
    expect(getCity).toHaveBeenCalledTimes(3);
  });

  test('if selecting a city fails and the name of the current city is missing, its details load', async () => {
    const {store} = start({
      setCity: mockClientError(),
      getCityById: mockSuccess({id: 1, name: 'Минск'}),
    });
    store.dispatch(locationActions.setStartCity(1));
    store.dispatch(locationActions.setCityRequest({city: {id: 1}, setResponseCity: true}));
    await flushPromises();
    expect(store.getState().location.selectedCity).toEqual({id: 1, name: 'Минск'});
  });

  test('if the server rejects a new city, the old city and all other data stay', async () => {
    const {store, types} = start({setCity: mockClientError()});
    const before = store.getState();
    store.dispatch(locationActions.setCityRequest({city: omsk}));
    expect(store.getState().location.fetching).toBe(true);
    await flushPromises();
    expect(store.getState()).toEqual(before);
    expect(types()).not.toContain('GET_OFFERS_REQUEST');
  });

  test('a sign-out cancels a pending change of the city', async () => {
    const {store} = start({setCity: jest.fn(() => delay(5).then(mockSuccess({})))});
    const before = store.getState().location;
    store.dispatch(locationActions.setCityRequest({city: omsk}));
    store.dispatch(userActions.logoutSuccess());
    await delay(20);
    expect(store.getState().location).toEqual(before);
  });

  const buyer = {contact_name: 'Анна'};
  const order = {...buyer, isRemoteOrder: true, deliveryTypeId: 3, shipments: {variant: 1}};
  test.each([
    {
      name: 'selecting the same city clears nothing',
      settlement_id: 7,
      flags: {},
      cleared: [],
      kept: order,
    },
    {
      name: 'selecting another city clears the delivery dates and the delivery of the order',
      settlement_id: 1,
      flags: {},
      cleared: ['CLEAR_ITEMS_DELIVERY'],
      kept: buyer,
    },
    {
      name: 'with `withoutCleanOrder`, selecting another city keeps the delivery of the order',
      settlement_id: 1,
      flags: {withoutCleanOrder: true},
      cleared: ['CLEAR_ITEMS_DELIVERY'],
      kept: order,
    },
  ])('$name', async ({settlement_id, flags, cleared, kept}) => {
    const {store, types} = start({setCity: mockSuccess({})});
    store.dispatch(userActions.userSuccess({id: 1, settlement_id}));
    store.dispatch(draftUpdateActions.updateOrderData(order));
    store.dispatch(locationActions.setCityRequest({city: omsk, ...flags}));
    await flushPromises();
    expect(types().filter(type => /CLEAR_ITEMS/.test(String(type)))).toEqual(cleared);
    expect(orderSelector(store.getState())).toEqual(kept);
    expect(types()).toContain('USER_REQUEST');
    expect(store.getState().location.selectedCity).toEqual(omsk);
  });

  test("`setResponseCity` takes the city's name and phone number from the response, but keeps its id", async () => {
    const {store} = start({
      setCity: mockSuccess({name: 'Омск', phone: '1', settlement_ext: {id: 9, phone: '2'}}),
    });
    store.dispatch(
      locationActions.setCityRequest({
        city: {id: 7},
        doNotRefreshUser: true,
        setResponseCity: true,
      }),
    );
    await flushPromises();
    expect(store.getState().location.selectedCity).toEqual({id: 7, name: 'Омск', phone: '2'});
  });

  test("if the selected city has no id, the user's city is detected again", async () => {
    const {store} = start({setCity: mockSuccess({}), getCity: mockSuccess({items: [omsk]})});
    store.dispatch(locationActions.setCityRequest({city: {}}));
    await flushPromises();
    expect(store.getState().location.selectedCity).toEqual(omsk);
  });
});
