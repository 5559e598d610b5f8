import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {daDataActions} from 'App/store/daData';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
import {daDataBindings} from './daDataBindings';

const start = (api: Parameters<typeof startTestStore>[0]) => startTestStore(api, ...daDataBindings);

const house = {unrestricted_value: 'г Омск, ул Мира, 1', data: {geo_lat: '55.1', geo_lon: '73.2'}};

describe('addresses', () => {
  test('only the suggestions for the last text count', async () => {
    const onSuccess = jest.fn();
    const getSuggestions = answer({suggestions: [house]});
    const {store} = start({getFullAddressSuggestions: getSuggestions});
    store.dispatch(
      daDataActions.fullAddressSuggestions({query: 'Ми', locations: [], count: 5, onSuccess}),
    );
    store.dispatch(
      daDataActions.fullAddressSuggestions({
        query: 'Мира',
        locations: [{kladr_id: 5}],
        count: 1,
        onSuccess,
        isJPDelivery: true,
      }),
    );
    await settle();
    expect(getSuggestions).toHaveBeenLastCalledWith('Мира', [{kladr_id: 5}], 1, true);
    expect(onSuccess.mock.calls).toEqual([[house]]);
    expect(store.getState().daData.suggestions).toEqual([house]);
  });

  test.each([
    {name: 'found', api: answer({suggestions: [house]}), address: house, toasts: 0},
    {name: 'unknown', api: answer({suggestions: []}), address: null, toasts: 1},
    {name: 'not looked up', api: refuse(), address: null, toasts: 1},
  ])('a saved address that is $name', async ({api, address, toasts}) => {
    const {store} = start({getFullAddressSuggestions: api});
    store.dispatch(daDataActions.fullAddressRequest('Мира, 1', 5));
    await settle();
    const {daData, stuff} = store.getState();
    expect(daData).toMatchObject({address, coordinate: address && house.data, fetching: false});
    expect(stuff.toastMessages).toHaveLength(toasts);
  });

  test('a tapped point stays where it was tapped', async () => {
    const {store} = start({getAddress: answer(house)});
    store.dispatch(daDataActions.addressRequest({latitude: 55.15, longitude: 73.25}));
    await settle();
    expect(store.getState().daData).toMatchObject({
      address: house,
      coordinate: {geo_lat: '55.15', geo_lon: '73.25'},
    });
  });

  test.each([
    {name: 'a point', api: answer({geo_lat: 55, geo_lon: 73}), reports: 0},
    {name: 'no point', api: answer({geo_lat: 0, geo_lon: 0}), reports: 1},
    {name: 'a failure', api: refuse(), reports: 1},
  ])('$name for an address is reported $reports times', async ({api, reports}) => {
    const report = jest.spyOn(IvuAnalytics, 'geoAnswer').mockImplementation();
    report.mockClear();
    const {store} = start({getCoordinateByAddress: api});
    store.dispatch(daDataActions.coordinateByAddressRequest('Мира, 1'));
    await settle();
    expect(report).toHaveBeenCalledTimes(reports);
    expect(store.getState().daData.fetching).toBe(false);
  });
});
