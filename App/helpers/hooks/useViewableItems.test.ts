import {renderHook} from '@testing-library/react-native';
import {useViewableItems} from './useViewableItems';

test('an item is visible if it matches one of the rules, and is reported as new only once', () => {
  const onChange = jest.fn();
  const getKey = (item: string) => item;
  const {result, rerender} = renderHook(
    ({data}: {data: string[]}) => useViewableItems(data, getKey, onChange),
    {initialProps: {data: ['banner', 'goods', 'video']}},
  );
  const [COVERING, WHOLE] = [0, 1];
  const see = (rule: number, ...places: number[]) =>
    result.current?.[rule]?.onViewableItemsChanged?.({
      viewableItems: places.map(index => ({index}) as never),
      changed: [],
    });

  see(WHOLE, 0, 1);
  expect(onChange).toHaveBeenLastCalledWith(['banner', 'goods'], ['banner', 'goods']);
  see(COVERING, 1);
  see(WHOLE, 0);
  expect(onChange).toHaveBeenLastCalledWith(['goods', 'banner'], []);
  see(COVERING);
  expect(onChange).toHaveBeenLastCalledWith(['banner'], []);
  see(WHOLE, 0, 2);
  rerender({data: ['offer']});
  expect(onChange).toHaveBeenLastCalledWith(['offer'], ['offer']);
});
