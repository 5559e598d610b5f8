import {StoreProvider} from 'App/components/StoreProvider';
import {categoryActions} from 'App/store/category';
import {locationActions} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {act, renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {useHomeBlocks} from './useHomeBlocks';

const page = [{id: 1, type: 'RowProducts', row_num: 5}];

const setup = () => {
  const {store, actions} = startTestStore({});
  const {result, rerender} = renderHook(
    ({isFocused}: {isFocused: boolean}) => useHomeBlocks(isFocused),
    {
      initialProps: {isFocused: true},
      wrapper: ({children}: PropsWithChildren) => (
        <StoreProvider store={store}>{children}</StoreProvider>
      ),
    },
  );
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) =>
    act(() => {
      store.dispatch(action);
    });
  return {
    result,
    dispatch,
    focus: (isFocused: boolean) => rerender({isFocused}),
    answer: () => dispatch(categoryActions.homeBlocksSuccess(page, true)),
    /** The rows after which blocks were asked for since the last look. */
    takeRequests: () =>
      actions
        .splice(0)
        .filter(({type}) => type === categoryActions.homeBlocksRequest.type)
        .map(({row_num}) => row_num),
  };
};

const toCity = (id: number) => locationActions.setCitySuccess({id, name: 'Город'});

test('loads anew for another city, currency or user, also in the middle of a request', () => {
  const {dispatch, takeRequests} = setup();
  expect(takeRequests()).toEqual([0]);
  dispatch(toCity(1));
  expect(takeRequests()).toEqual([]);
  dispatch(toCity(2));
  dispatch(userActions.setCurrencySuccess({id: 2, name: 'USD', grapheme: '$'}));
  dispatch(userActions.userSuccess({id: 5}));
  expect(takeRequests()).toEqual([0, 0, 0]);
});

test('a change behind another screen waits until the page is seen again', () => {
  const {dispatch, focus, takeRequests} = setup();
  dispatch(toCity(1));
  focus(false);
  dispatch(toCity(2));
  dispatch(toCity(3));
  expect(takeRequests()).toEqual([0]);
  focus(true);
  focus(false);
  focus(true);
  expect(takeRequests()).toEqual([0]);
});

test('goes on after the last row until the server has no more', () => {
  const {result, dispatch, answer, takeRequests} = setup();
  result.current.refresh();
  expect(takeRequests()).toEqual([0]);
  answer();
  act(() => result.current.loadMore());
  expect(takeRequests()).toEqual([5]);
  dispatch(categoryActions.homeBlocksSuccess([]));
  act(() => result.current.loadMore());
  expect(takeRequests()).toEqual([]);
});

test('an end that is reached during a look for new orders isn’t forgotten', () => {
  const {result, dispatch, answer, takeRequests} = setup();
  answer();
  dispatch(
    categoryActions.homeBlocksRequest({row_num: 0, reset: true, isCheckOrderReadyWidget: true}),
  );
  act(() => result.current.loadMore());
  expect(takeRequests()).toEqual([0, 0]);
  dispatch(categoryActions.homeBlocksFailure(true));
  expect(takeRequests()).toEqual([5]);
});

test('rows that failed to load offline come with the connection', () => {
  const {result, dispatch, answer, takeRequests} = setup();
  answer();
  dispatch(stuffActions.saveConnectionStatus(false));
  act(() => result.current.loadMore());
  dispatch(categoryActions.homeBlocksFailure());
  expect(result.current.hasFailedOffline).toBe(true);
  takeRequests();
  dispatch(stuffActions.saveConnectionStatus(true));
  expect(takeRequests()).toEqual([5]);
});
