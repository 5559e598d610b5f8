import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {FastFilters} from './FastFilters';

test("the shortcut that is selected when the shortcuts load comes first, and later selections don't change the order", () => {
  const getChips = (...ids: number[]) => ids.map(id => ({id, name: `Фильтр ${id}`}));
  const getFilters = (data: ReturnType<typeof getChips>, selectedId: number) => (
    <FastFilters data={data} currentFilterPageId={selectedId} onPress={jest.fn()} />
  );
  const getNames = () => screen.getAllByText(/^Фильтр/).map(({props}) => props.children);
  const {rerender} = renderInApp(getFilters(getChips(1, 2, 3), 2));
  expect(getNames()).toEqual(['Фильтр 2', 'Фильтр 1', 'Фильтр 3']);
  rerender(getFilters(getChips(1, 2, 3), 3));
  expect(getNames()).toEqual(['Фильтр 2', 'Фильтр 1', 'Фильтр 3']);
  rerender(getFilters(getChips(1, 3), 3));
  expect(getNames()).toEqual(['Фильтр 3', 'Фильтр 1']);
});
