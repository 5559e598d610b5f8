import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {daDataActions, type FoundPlace, type PlaceInput} from 'App/store/daData';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {waitFor} from '@testing-library/react-native';
// Import the lazily loaded sagas here, so that the tests don't wait for them.
import './daData';
import {daDataBindings} from './daDataBindings';

const start = (api: Parameters<typeof startTestStore>[0]) => startTestStore(api, ...daDataBindings);

const house = {unrestricted_value: 'г Омск, ул Мира, 1', data: {geo_lat: '55.1', geo_lon: '73.2'}};
const point = {lat: 55.1, lon: 73.2};
const bare = {
  unrestricted_value: house.unrestricted_value,
  data: {kladr_id: '55-1', city_kladr_id: '55'},
};
const namesake = {unrestricted_value: 'г Томск, ул Мира, 1', data: {geo_lat: '1', geo_lon: '1'}};

describe('addresses', () => {
  test('an address search starts only when the user stops typing', async () => {
    const getSuggestions = mockSuccess({suggestions: [house]});
    const {store} = start({getFullAddressSuggestions: getSuggestions});
    for (const query of ['Ми', 'Мира']) {
      store.dispatch(daDataActions.fullAddressSuggestions({queryKey: query, query, kladrId: 5}));
    }
    await waitFor(() => expect(store.getState().daData.suggestions.data).toEqual([house]));
    expect(getSuggestions.mock.calls).toEqual([['Мира', [{kladr_id: 5}], undefined, undefined]]);
  });

  test.each<{
    why: string;
    input: PlaceInput;
    api: object;
    place?: FoundPlace;
    noticeCount?: number;
  }>([
    {
      why: 'a point tapped on the map keeps its coordinates, even if its address has others',
      input: {point: {lat: 55.15, lon: 73.25}},
      api: {getAddress: mockSuccess(house)},
      place: {point: {lat: 55.15, lon: 73.25}, suggestion: house},
    },
    {
      why: 'a point on the map is accepted even if it has no address',
      input: {point},
      api: {getAddress: mockSuccess({})},
      place: {point},
    },
    {
      why: 'a failure to load the address of a point on the map is stored',
      input: {point},
      api: {getAddress: mockClientError()},
    },
    {
      why: 'a saved address gets its coordinates from a search for its text',
      input: {text: 'Мира, 1', kladrId: 5},
      api: {getFullAddressSuggestions: mockSuccess({suggestions: [house]})},
      place: {point, suggestion: house},
    },
    {
      why: 'a saved address that the search does not find stays as text',
      input: {text: 'Мира, 1', kladrId: 5},
      api: {getFullAddressSuggestions: mockSuccess({suggestions: []})},
      place: {unknown: 'Мира, 1'},
      noticeCount: 1,
    },
    {
      why: 'a suggested address without coordinates gets them from a search in its town',
      input: {suggestion: bare},
      api: {
        getFullAddressSuggestions: (_text: string, [town]: {kladr_id?: string}[]) =>
          mockSuccess({suggestions: town?.kladr_id === '55' ? [house] : []})(),
        getCoordinateByAddress: mockClientError(),
      },
      place: {point, suggestion: house},
    },
    {
      why: 'the same street in another town does not provide the coordinates of a suggested address',
      input: {suggestion: bare},
      api: {
        getFullAddressSuggestions: mockSuccess({suggestions: [namesake]}),
        getCoordinateByAddress: mockSuccess({geo_lat: 55.1, geo_lon: 73.2}),
      },
      place: {point, suggestion: bare},
    },
    {
      why: 'an address whose coordinates cannot be found is reported to analytics',
      input: {suggestion: bare},
      api: {
        getFullAddressSuggestions: mockClientError(),
        getCoordinateByAddress: mockSuccess({geo_lat: 0, geo_lon: 0}),
      },
      place: {suggestion: bare},
      noticeCount: 1,
    },
  ])('$why', async ({input, api, place, noticeCount = 0}) => {
    const report = jest.spyOn(IvuAnalytics, 'geoAnswer').mockImplementation();
    report.mockClear();
    const {store} = start(api);
    store.dispatch(daDataActions.addressRequest(input));
    await flushPromises();
    const {daData, stuff} = store.getState();
    expect(daData.address).toMatchObject(
      place ? {data: place} : {failure: {key: JSON.stringify(input)}},
    );
    expect(daData.address.pendingKey).toBeUndefined();
    expect(stuff.toastMessages.length + report.mock.calls.length).toBe(noticeCount);
  });
});
