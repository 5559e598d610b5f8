import {press, renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {locationActions} from 'App/store/location';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {locationBindings} from 'App/workers/location/location';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen, waitFor} from '@testing-library/react-native';
import CityListScreen from './CityListScreen';

const omsk = {id: 1, name: 'Омск'};
const tomsk = {id: 2, name: 'Томск'};
const village = {id: 3, name: 'Томка', type: 'village', region: 'Омская область'};

const open = (api: Parameters<typeof startTestStore>[0], query = '') => {
  const getCity = jest.fn(async (name?: string) => ({
    ok: true as const,
    status: 200,
    data: {items: name ? [tomsk, village] : [tomsk, omsk]},
  }));
  const {store} = startTestStore({getCity, ...api}, ...locationBindings);
  store.dispatch(locationActions.setCitySuccess(omsk));
  store.dispatch(orderDraftActions.updateOrderData({deliveryTypeId: 17}));
  const goBack = jest.fn();
  const createScreen = (text: string) => {
    const props = {navigation: {goBack}, route: {params: {query: text}}};
    return <CityListScreen {...(props as unknown as ScreenProps<'CityList'>)} />;
  };
  const {rerender} = renderInApp(createScreen(query), {store});
  return {store, goBack, getCity, type: (text: string) => rerender(createScreen(text))};
};

test.each([
  {
    title: 'selecting another city removes the delivery method from the order',
    name: 'Томск',
    requests: [[2, undefined]],
    delivery: undefined,
    backs: 1,
  },
  {
    title: 'selecting the current city sends no request',
    name: 'Омск, выбран',
    requests: [],
    delivery: 17,
    backs: 1,
  },
  {
    title: 'selecting the current city again cancels a pending change to another city',
    name: 'Омск, выбран',
    isOtherPending: true,
    requests: [
      [2, undefined],
      [1, undefined],
    ],
    delivery: 17,
    backs: 1,
  },
  {
    title: 'selecting the same city again while it is being saved sends another request',
    name: 'Томск',
    isOtherPending: true,
    requests: [
      [2, undefined],
      [2, undefined],
    ],
    delivery: undefined,
    backs: 1,
  },
  {
    title:
      'if the server rejects the selected city, an error appears and the order keeps its delivery method',
    name: 'Томск',
    isRejected: true,
    requests: [[2, undefined]],
    delivery: 17,
    backs: 0,
  },
])('$title', async ({name, isRejected, isOtherPending, requests, delivery, backs}) => {
  const setCity = isRejected ? mockClientError() : mockSuccess({});
  const {store, goBack} = open({setCity});
  if (isOtherPending) {
    setCity.mockReturnValueOnce(new Promise(() => undefined));
    act(() => void store.dispatch(locationActions.setCityRequest({city: tomsk})));
  }
  await press(name);
  expect(setCity.mock.calls).toEqual(requests);
  expect(orderSelector(store.getState()).deliveryTypeId).toBe(delivery);
  expect(goBack).toHaveBeenCalledTimes(backs);
  expect(store.getState().stuff.toastMessages ?? []).toHaveLength(isRejected ? 1 : 0);
});

test('if the user selects another city while the first one is being saved, the second one applies', async () => {
  const setCity = mockSuccess({});
  const {store, goBack} = open({setCity}, 'Том');
  setCity.mockReturnValueOnce(new Promise(() => undefined));
  await press('Томск', 'д. Томка, Омская область');
  expect(store.getState().location.selectedCity).toEqual(village);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test("if the city changes elsewhere while the user's selection is being saved, the city list shows no error and stays usable", async () => {
  const setCity = mockSuccess({});
  const {store, goBack} = open({setCity});
  const before = store.getState().stuff;
  setCity.mockReturnValueOnce(new Promise(() => undefined));
  await press('Томск');
  await act(async () => void store.dispatch(locationActions.setCityRequest({city: village})));
  expect(store.getState().location.selectedCity).toEqual(village);
  expect(store.getState().stuff).toEqual(before);
  expect(goBack).not.toHaveBeenCalled();
  await press('Томск');
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('after a failed city search, a retry repeats the last query', async () => {
  const {type, getCity} = open({}, 'Том');
  await waitFor(() => screen.getByLabelText('д. Томка, Омская область'));
  getCity.mockResolvedValueOnce({ok: false, status: 500} as never);
  type('Томс ');
  await press('Обновить');
  expect(getCity.mock.calls.map(([name]) => name)).toEqual(['Том', 'Томс', 'Томс']);
  await waitFor(() => screen.getByLabelText('Томск'));
});

test('while a city search loads, the list does not say that the previous query found nothing', async () => {
  const {type, getCity} = open({}, 'Том');
  getCity.mockResolvedValueOnce({ok: true, status: 200, data: {items: []}});
  type('Томмм');
  await waitFor(() => screen.getByText('Такого города нет'));
  getCity.mockReturnValueOnce(new Promise(() => undefined));
  type('Томс');
  await waitFor(() => expect(getCity).toHaveBeenLastCalledWith('Томс'));
  expect(screen.queryByText('Такого города нет')).toBeNull();
});
