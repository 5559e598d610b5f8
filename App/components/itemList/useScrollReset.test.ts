import {toQueryKey} from 'App/store/pagedList';
import type {FlashListRef} from '@shopify/flash-list';
import {renderHook} from '@testing-library/react-native';
import {useLayoutEffect} from 'react';
import {useScrollReset} from './useScrollReset';

type Shown = {loadedKey: string; scrollKey?: string; above?: number};

/** Where the entries begin. */
const START = 200;
const rank = toQueryKey({cityId: 1, sort: 'rank'});
const price = toQueryKey({cityId: 1, sort: 'price'});
const elsewhere = toQueryKey({cityId: 2, sort: 'rank'});

const list = {
  place: 0,
  getAbsoluteLastScrollOffset: () => list.place,
  getFirstItemOffset: () => 50,
  scrollToIndex: async ({viewOffset = 0}) => {
    list.place = 50 + viewOffset;
  },
};
const ref = {current: list as unknown as FlashListRef<unknown>};

const useList = ({loadedKey, scrollKey = loadedKey, above = 0}: Shown) => {
  // A list follows the entry that was in sight, whatever comes above it.
  useLayoutEffect(() => {
    list.place += above;
  }, [above]);
  useScrollReset({loadedKey, scrollKey}, ref, () => START);
};

/** Its buyer has read on. */
const openList = () => {
  const {rerender} = renderHook(useList, {initialProps: {loadedKey: rank} as Shown});
  list.place = 5000;
  return rerender;
};

test('another sort begins with its answer', () => {
  const show = openList();
  show({loadedKey: price});
  expect(list.place).toBe(START);
});

test('another city begins at once, and its answer finds the buyer where he is by then', () => {
  const show = openList();
  show({loadedKey: rank, scrollKey: elsewhere});
  expect(list.place).toBe(START);
  list.place = 700;
  show({loadedKey: elsewhere});
  expect(list.place).toBe(700);
});

test.each([START, 50])(
  'whoever still stands at %i sees what the answer has brought on top',
  place => {
    const show = openList();
    show({loadedKey: rank, scrollKey: elsewhere});
    list.place = place;
    show({loadedKey: elsewhere, above: 300});
    expect(list.place).toBe(place);
  },
);
