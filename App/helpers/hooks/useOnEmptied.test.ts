import {renderHook} from '@testing-library/react-native';
import {useOnEmptied} from './useOnEmptied';

test.each([
  {list: 'that loads empty', counts: [undefined, 0], calls: 0},
  {list: 'whose last item is removed', counts: [undefined, 2, 1, 0], calls: 1},
  {list: 'that is emptied twice', counts: [1, 0, 1, 0], calls: 2},
])('a list $list calls onEmptied $calls times', ({counts, calls}) => {
  const onEmptied = jest.fn();
  const {rerender} = renderHook(
    ({count}: {count?: number}) => useOnEmptied(count, true, onEmptied),
    {initialProps: {}},
  );
  for (const count of counts) {
    rerender({count});
  }
  expect(onEmptied).toHaveBeenCalledTimes(calls);
});

test('if a list is emptied on a hidden screen, onEmptied is called once the screen is focused', () => {
  const onEmptied = jest.fn();
  const {rerender} = renderHook(
    ({count, isFocused}: {count: number; isFocused: boolean}) =>
      useOnEmptied(count, isFocused, onEmptied),
    {
      initialProps: {count: 1, isFocused: true},
    },
  );
  rerender({count: 0, isFocused: false});
  expect(onEmptied).not.toHaveBeenCalled();
  rerender({count: 0, isFocused: true});
  expect(onEmptied).toHaveBeenCalledTimes(1);
});
