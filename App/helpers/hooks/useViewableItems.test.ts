import {renderHook} from '@testing-library/react-native';
import {useViewableItems} from './useViewableItems';

test('an item is visible if it matches at least one visibility rule, and is reported as new only once', () => {
  const onChange = jest.fn();
  const getKey = (item: string) => item;
  const {result, rerender} = renderHook(
    ({data}: {data: string[]}) => useViewableItems(data, getKey, onChange),
    {initialProps: {data: ['banner', 'goods', 'video']}},
  );
  const [COVERS_LIST, IS_FULLY_VISIBLE] = [0, 1];
  const reportVisible = (rule: number, ...indexes: number[]) =>
    result.current?.[rule]?.onViewableItemsChanged?.({
      viewableItems: indexes.map(index => ({index}) as never),
      changed: [],
    });

  reportVisible(IS_FULLY_VISIBLE, 0, 1);
  expect(onChange).toHaveBeenLastCalledWith(['banner', 'goods'], ['banner', 'goods']);
  reportVisible(COVERS_LIST, 1);
  reportVisible(IS_FULLY_VISIBLE, 0);
  expect(onChange).toHaveBeenLastCalledWith(['goods', 'banner'], []);
  reportVisible(COVERS_LIST);
  expect(onChange).toHaveBeenLastCalledWith(['banner'], []);
  reportVisible(IS_FULLY_VISIBLE, 0, 2);
  rerender({data: ['offer']});
  expect(onChange).toHaveBeenLastCalledWith(['offer'], ['offer']);
});
