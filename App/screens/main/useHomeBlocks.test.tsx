import {StoreProvider} from 'App/components/StoreProvider';
import {categoryActions} from 'App/store/category';
import {locationActions} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {act, renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import type {UnknownAction} from 'redux';
import {useHomeBlocks} from './useHomeBlocks';

const page = [{id: 1, type: 'RowProducts', row_num: 5}];

const setup = (...before: UnknownAction[]) => {
  const {store, actions} = startTestStore({});
  before.forEach(store.dispatch);
  const {result} = renderHook(() => useHomeBlocks(), {
    wrapper: ({children}: PropsWithChildren) => (
      <StoreProvider store={store}>{children}</StoreProvider>
    ),
  });
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) =>
    act(() => {
      store.dispatch(action);
    });
  return {
    result,
    dispatch,
    answer: () => dispatch(categoryActions.homeBlocksSuccess(page, true)),
    /** Returns the `row_num` of each request for blocks since the last call. */
    takeRequests: () =>
      actions
        .splice(0)
        .filter(({type}) => type === categoryActions.homeBlocksRequest.type)
        .map(({row_num}) => row_num),
  };
};

const toCity = (id: number) => locationActions.setCitySuccess({id, name: 'Город'});
const toDollars = userActions.setCurrencySuccess({id: 2, name: 'USD', grapheme: '$'});

test('reloads for another city, currency or user, even while a request is pending', () => {
  const {dispatch, takeRequests} = setup();
  expect(takeRequests()).toEqual([0]);
  dispatch(toCity(1));
  expect(takeRequests()).toEqual([]);
  dispatch(toCity(2));
  dispatch(toDollars);
  dispatch(userActions.userSuccess({id: 5}));
  expect(takeRequests()).toEqual([0, 0, 0]);
});

test('a failed first request waits for a retry, and afterwards the page follows the city', () => {
  const {result, dispatch, answer, takeRequests} = setup();
  dispatch(toCity(1));
  takeRequests();
  dispatch(categoryActions.homeBlocksFailure());
  expect(takeRequests()).toEqual([]);
  act(() => result.current.retry());
  answer();
  dispatch(toCity(2));
  expect(takeRequests()).toEqual([0, 0]);
});

test('also reloads for another currency if the city was known before the page opened', () => {
  const {dispatch, answer, takeRequests} = setup(toCity(1));
  answer();
  dispatch(toDollars);
  expect(takeRequests()).toEqual([0, 0]);
});

test('loads more rows until the server has none left, even during a check for new orders', () => {
  const {result, dispatch, answer, takeRequests} = setup();
  answer();
  dispatch(
    categoryActions.homeBlocksRequest({row_num: 0, reset: true, isCheckOrderReadyWidget: true}),
  );
  act(() => result.current.loadMore());
  expect(takeRequests()).toEqual([0, 0, 5]);
  dispatch(categoryActions.homeBlocksSuccess([]));
  act(() => result.current.loadMore());
  expect(takeRequests()).toEqual([]);
});

const behindCamera = {row_num: 0, reset: true, isInBackground: true};

test('the first response for another city replaces all loaded blocks', () => {
  const {result, dispatch, answer} = setup();
  dispatch(toCity(1));
  answer();
  dispatch(categoryActions.homeBlocksSuccess([{id: 2, type: 'RowProducts', row_num: 6}]));
  dispatch(toCity(2));
  dispatch(categoryActions.homeBlocksFailure());
  expect(result.current.hasFailedUpdate).toBe(true);
  act(() => result.current.retry());
  expect(result.current.hasFailedUpdate).toBe(false);
  dispatch(categoryActions.homeBlocksSuccess([{id: 3, type: 'RowProducts', row_num: 5}], true));
  expect(result.current.blocks.map(({id}) => id)).toEqual([3]);
});

test.each([
  {when: 'on another day', action: stuffActions.dayBegan('tomorrow')},
  {when: 'in another currency', action: toDollars},
  {when: 'while the camera is open', action: categoryActions.homeBlocksRequest(behindCamera)},
])(
  '$when, the old blocks stay until the new ones are loaded as far as the user has scrolled',
  ({action}) => {
    const {result, dispatch, answer, takeRequests} = setup();
    const rows = (from: number) => [{id: from, type: 'RowProducts', row_num: from + 1}];
    dispatch(toCity(1));
    answer();
    dispatch(categoryActions.homeBlocksSuccess(rows(5)));
    takeRequests();
    dispatch(action);
    dispatch(categoryActions.homeBlocksSuccess(rows(0), true));
    expect(takeRequests()).toEqual([0, 1]);
    expect(result.current.blocks.map(({row_num}) => row_num)).toEqual([5, 6]);
    dispatch(categoryActions.homeBlocksSuccess(rows(1)));
    expect(result.current.blocks.map(({row_num}) => row_num)).toEqual([1, 2]);
    expect(takeRequests()).toEqual([]);
  },
);

test.each([
  {what: 'an order', found: categoryActions.homeBlocksSuccess(page, true)},
  {what: 'no more orders', found: categoryActions.removeHomeOrders()},
])('a failed reload is repeated after a check for orders has found $what', ({found}) => {
  const {result, dispatch, answer, takeRequests} = setup();
  const rows = (from: number) => [{id: from, type: 'RowProducts', row_num: from + 1}];
  dispatch(toCity(1));
  answer();
  dispatch(categoryActions.homeBlocksSuccess(rows(5)));
  dispatch(stuffActions.dayBegan('tomorrow'));
  dispatch(categoryActions.homeBlocksFailure());
  takeRequests();
  dispatch(found);
  expect(takeRequests()).toEqual([0]);
  answer();
  dispatch(categoryActions.homeBlocksSuccess(rows(5)));
  expect(result.current).toMatchObject({isStale: false, isLoading: false});
});

test('rows that failed to load offline load with the connection, even if the city was found in the meantime', () => {
  const {result, dispatch, answer, takeRequests} = setup();
  answer();
  dispatch(stuffActions.saveConnectionStatus(false));
  act(() => result.current.loadMore());
  dispatch(categoryActions.homeBlocksFailure());
  dispatch(toCity(1));
  takeRequests();
  dispatch(stuffActions.saveConnectionStatus(true));
  expect(takeRequests()).toEqual([5]);
});

test('rows that failed to load are requested again when the user reaches the end', () => {
  const {result, dispatch, answer, takeRequests} = setup();
  answer();
  act(() => result.current.loadMore());
  dispatch(categoryActions.homeBlocksFailure());
  takeRequests();
  act(() => result.current.loadMore());
  expect(takeRequests()).toEqual([5]);
});
