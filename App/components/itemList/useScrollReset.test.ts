import {toQueryKey} from 'App/store/pagedList';
import type {FlashListRef} from '@shopify/flash-list';
import {renderHook} from '@testing-library/react-native';
import {useLayoutEffect} from 'react';
import {useScrollReset} from './useScrollReset';

type Shown = {loadedKey: string; scrollKey?: string; above?: number};

/** Scroll offset of the first entry. */
const START = 200;
const rank = toQueryKey({cityId: 1, sort: 'rank'});
const price = toQueryKey({cityId: 1, sort: 'price'});
const elsewhere = toQueryKey({cityId: 2, sort: 'rank'});

const list = {
  offset: 0,
  getAbsoluteLastScrollOffset: () => list.offset,
  getFirstItemOffset: () => 50,
  scrollToIndex: async ({viewOffset = 0}) => {
    list.offset = 50 + viewOffset;
  },
};
const ref = {current: list as unknown as FlashListRef<unknown>};

const useList = ({loadedKey, scrollKey = loadedKey, above = 0}: Shown) => {
  // The list keeps the visible entry in place when content above it is added.
  useLayoutEffect(() => {
    list.offset += above;
  }, [above]);
  useScrollReset({loadedKey, scrollKey}, ref, () => START);
};

const openScrolledList = () => {
  const {rerender} = renderHook(useList, {initialProps: {loadedKey: rank} as Shown});
  list.offset = 5000;
  return rerender;
};

test('after a change of the sort order, the list scrolls to its start when the response arrives', () => {
  const show = openScrolledList();
  show({loadedKey: price});
  expect(list.offset).toBe(START);
});

test('after a change of city, the list scrolls to its start at once, but not again when the response arrives', () => {
  const show = openScrolledList();
  show({loadedKey: rank, scrollKey: elsewhere});
  expect(list.offset).toBe(START);
  list.offset = 700;
  show({loadedKey: elsewhere});
  expect(list.offset).toBe(700);
});

test("a list that replaces a scrolling one doesn't count as scrolling", () => {
  jest.spyOn(list, 'scrollToIndex').mockReturnValueOnce(new Promise(() => undefined));
  const {result, rerender} = renderHook(
    ({queryKey, columns}: {queryKey: string; columns: number}) =>
      useScrollReset({loadedKey: queryKey, scrollKey: queryKey}, ref, undefined, columns),
    {initialProps: {queryKey: rank, columns: 1}},
  );
  rerender({queryKey: price, columns: 1});
  expect(result.current).toBe(true);
  rerender({queryKey: price, columns: 2});
  expect(result.current).toBe(false);
});

test.each([
  ['at the first entry', START],
  ['above the first entry', 50],
])(
  'if the user is still %s when the response for another city arrives, entries added at the top are visible',
  (_position, offset) => {
    const show = openScrolledList();
    show({loadedKey: rank, scrollKey: elsewhere});
    list.offset = offset;
    show({loadedKey: elsewhere, above: 300});
    expect(list.offset).toBe(offset);
  },
);
