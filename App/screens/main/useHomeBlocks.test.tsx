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

/** Returns the last block of a response. The next request continues after its `row_num`. */
const rowsUpTo = (row_num: number) => [{id: row_num, type: 'RowProducts', row_num}];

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
    loadFirstRows: () => dispatch(categoryActions.homeBlocksSuccess(rowsUpTo(5), true)),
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

test('the home page reloads for another city, currency or user, even while a request is pending', () => {
  const {dispatch, takeRequests} = setup();
  expect(takeRequests()).toEqual([0]);
  dispatch(toCity(1));
  expect(takeRequests()).toEqual([]);
  dispatch(toCity(2));
  dispatch(toDollars);
  dispatch(userActions.userSuccess({id: 5}));
  expect(takeRequests()).toEqual([0, 0, 0]);
});

test('if the home page fails to load, it waits until the user retries, and later reloads for another city', () => {
  const {result, dispatch, loadFirstRows, takeRequests} = setup();
  dispatch(toCity(1));
  takeRequests();
  dispatch(categoryActions.homeBlocksFailure());
  expect(takeRequests()).toEqual([]);
  act(() => result.current.retry());
  loadFirstRows();
  dispatch(toCity(2));
  expect(takeRequests()).toEqual([0, 0]);
});

test('the home page reloads for another currency, even if the city was known before the page opened', () => {
  const {dispatch, loadFirstRows, takeRequests} = setup(toCity(1));
  loadFirstRows();
  dispatch(toDollars);
  expect(takeRequests()).toEqual([0, 0]);
});

test('scrolling loads more blocks of the home page until there are no more, even during a check for new orders', () => {
  const {result, dispatch, loadFirstRows, takeRequests} = setup();
  loadFirstRows();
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

test('after a change of the city, the first response replaces all blocks of the home page', () => {
  const {result, dispatch, loadFirstRows} = setup();
  dispatch(toCity(1));
  loadFirstRows();
  dispatch(categoryActions.homeBlocksSuccess(rowsUpTo(6)));
  dispatch(toCity(2));
  dispatch(categoryActions.homeBlocksFailure());
  expect(result.current.isOtherCityShown).toBe(true);
  act(() => result.current.retry());
  expect(result.current.isOtherCityShown).toBe(false);
  dispatch(categoryActions.homeBlocksSuccess(rowsUpTo(4), true));
  expect(result.current.blocks.map(({row_num}) => row_num)).toEqual([4]);
});

test.each([
  {when: 'a new day begins', action: stuffActions.dayBegan('tomorrow')},
  {when: 'the currency changes', action: toDollars},
  {
    when: 'the page reloads while the camera covers it',
    action: categoryActions.homeBlocksRequest(behindCamera),
  },
])(
  'when $when, the home page keeps its old blocks until enough new ones are loaded',
  ({action}) => {
    const {result, dispatch, loadFirstRows, takeRequests} = setup();
    dispatch(toCity(1));
    loadFirstRows();
    dispatch(categoryActions.homeBlocksSuccess(rowsUpTo(6)));
    takeRequests();
    dispatch(action);
    dispatch(categoryActions.homeBlocksSuccess(rowsUpTo(1), true));
    expect(takeRequests()).toEqual([0, 1]);
    expect(result.current.blocks.map(({row_num}) => row_num)).toEqual([5, 6]);
    dispatch(categoryActions.homeBlocksSuccess(rowsUpTo(2)));
    expect(result.current.blocks.map(({row_num}) => row_num)).toEqual([1, 2]);
    expect(takeRequests()).toEqual([]);
  },
);

test.each([
  {what: 'an order', found: categoryActions.homeBlocksSuccess(rowsUpTo(5), true)},
  {what: 'no more orders', found: categoryActions.removeHomeOrders()},
])(
  'if the home page failed to reload, it tries again after a check for orders has found $what',
  ({found}) => {
    const {result, dispatch, loadFirstRows, takeRequests} = setup();
    dispatch(toCity(1));
    loadFirstRows();
    dispatch(categoryActions.homeBlocksSuccess(rowsUpTo(6)));
    dispatch(stuffActions.dayBegan('tomorrow'));
    dispatch(categoryActions.homeBlocksFailure());
    takeRequests();
    dispatch(found);
    expect(takeRequests()).toEqual([0]);
    loadFirstRows();
    dispatch(categoryActions.homeBlocksSuccess(rowsUpTo(6)));
    expect(result.current).toMatchObject({isStale: false, isLoading: false});
  },
);

test('blocks of the home page that failed to load offline are loaded when the connection returns', () => {
  const {result, dispatch, loadFirstRows, takeRequests} = setup();
  loadFirstRows();
  dispatch(stuffActions.saveConnectionStatus(false));
  act(() => result.current.loadMore());
  dispatch(categoryActions.homeBlocksFailure());
  dispatch(toCity(1));
  takeRequests();
  dispatch(stuffActions.saveConnectionStatus(true));
  expect(takeRequests()).toEqual([5]);
});

test('if more blocks of the home page fail to load, they are requested again when the user reaches the end', () => {
  const {result, dispatch, loadFirstRows, takeRequests} = setup();
  loadFirstRows();
  act(() => result.current.loadMore());
  dispatch(categoryActions.homeBlocksFailure());
  takeRequests();
  act(() => result.current.loadMore());
  expect(takeRequests()).toEqual([5]);
});
