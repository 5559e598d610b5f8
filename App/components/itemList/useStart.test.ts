import {toListQuestion} from 'App/store/pages';
import type {FlashListRef} from '@shopify/flash-list';
import {renderHook} from '@testing-library/react-native';
import {useLayoutEffect} from 'react';
import {useStart} from './useStart';

type Shown = {answered: string; begun?: string; above?: number};

/** Where the entries begin. */
const START = 200;
const rank = toListQuestion({cityId: 1, sort: 'rank'});
const price = toListQuestion({cityId: 1, sort: 'price'});
const elsewhere = toListQuestion({cityId: 2, sort: 'rank'});

const list = {
  place: 0,
  getAbsoluteLastScrollOffset: () => list.place,
  getFirstItemOffset: () => 50,
  scrollToIndex: async ({viewOffset = 0}) => {
    list.place = 50 + viewOffset;
  },
};
const ref = {current: list as unknown as FlashListRef<unknown>};

const useList = ({answered, begun = answered, above = 0}: Shown) => {
  // A list follows the entry that was in sight, whatever comes above it.
  useLayoutEffect(() => {
    list.place += above;
  }, [above]);
  useStart({answered, begun}, ref, () => START);
};

/** Its buyer has read on. */
const openList = () => {
  const {rerender} = renderHook(useList, {initialProps: {answered: rank} as Shown});
  list.place = 5000;
  return rerender;
};

test('another sort begins with its answer', () => {
  const show = openList();
  show({answered: price});
  expect(list.place).toBe(START);
});

test('another city begins at once, and its answer finds the buyer where he is by then', () => {
  const show = openList();
  show({answered: rank, begun: elsewhere});
  expect(list.place).toBe(START);
  list.place = 700;
  show({answered: elsewhere});
  expect(list.place).toBe(700);
});

test.each([START, 50])(
  'whoever still stands at %i sees what the answer has brought on top',
  place => {
    const show = openList();
    show({answered: rank, begun: elsewhere});
    list.place = place;
    show({answered: elsewhere, above: 300});
    expect(list.place).toBe(place);
  },
);
