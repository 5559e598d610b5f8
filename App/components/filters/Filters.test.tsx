import type {CatalogFilter} from 'App/api/records/filters';
import {renderInApp} from 'App/components/renderInApp';
import {catalogActions} from 'App/store/catalog';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {getPopularFilters} from './bar/PopularFilters';
import {FilterNameModal} from './FilterNameModal';
import {Filters} from './Filters';
import {FilterValuesModal} from './FilterValuesModal';

const toBrand = (id: number, is_exclusive: boolean, count = id) => ({
  id,
  name: `Марка ${id}`,
  count,
  is_exclusive,
  selectable: count > 0,
});

const brands: CatalogFilter = {
  key: 'trademark',
  values: [
    toBrand(1, false),
    toBrand(2, true),
    toBrand(3, true),
    toBrand(4, true),
    toBrand(5, true, 0),
  ],
};

test("the marketplace's own brands come first, and one row selects or clears all of them that have items", () => {
  const onChange = jest.fn();
  const {rerender} = renderInApp(
    <Filters filter={brands} selectedFilters={[1, '2']} onChange={onChange} />,
  );
  expect(
    screen.getAllByText(/^(Наши|Другие|Марка)/).map(({props}) => [props.children].flat()[0]),
  ).toEqual(['Наши', ...[2, 3, 4, 5].map(id => `Марка ${id}`), 'Другие', 'Марка 1']);
  const all = screen.getByText('Все наши марки');
  fireEvent.press(all);
  expect(onChange).toHaveBeenLastCalledWith([1, '2', 3, 4]);
  rerender(<Filters filter={brands} selectedFilters={[1, '2', 3, 4]} onChange={onChange} />);
  fireEvent.press(screen.getByText('Все наши марки'));
  expect(onChange).toHaveBeenLastCalledWith([1]);
});

test('the search for a filter value ignores case and treats "ё" like "е"', async () => {
  const names = ['Ёлочка', ...Array.from({length: 100}, (_, index) => `Марка ${index}`)];
  const values = names.map((name, id) => ({id, name, selectable: true}));
  renderInApp(
    <Filters filter={{key: 'theme', values}} selectedFilters={[]} onChange={jest.fn()} />,
  );
  await act(async () => fireEvent.changeText(screen.getByTestId('filtersInput'), ' елочка'));
  expect(screen.getByText('Ёлочка')).toBeVisible();
  expect(screen.queryByText(/Марка/)).toBeNull();
});

const price = {
  key: 'price',
  class_name: 'Range',
  name: 'Цена',
  values: [{min: {value: 9}, max: {value: 920}}],
};

test('"Сбросить" also discards a price that the user is typing', () => {
  renderInApp(
    <FilterValuesModal filter={price} chosen={[100, 500]} onDone={jest.fn()} onClose={jest.fn()} />,
  );
  fireEvent.changeText(screen.getByTestId('maxPriceTextInput'), '700');
  fireEvent.press(screen.getByText('Сбросить'));
  expect(screen.getByTestId('maxPriceTextInput').props.value).toBe('920');
});

test('removing a price filter also discards a price that the user is typing', async () => {
  const {store} = startTestStore({});
  const listId = 'Category-1';
  store.dispatch(catalogActions.filtersRequest({itemListID: listId, queryKey: '1'}));
  store.dispatch(catalogActions.filtersSuccess({data: [price], itemListID: listId}));
  store.dispatch(
    catalogActions.setFilter({selectedFilters: {price: [100, 500]}, itemListID: listId}),
  );
  renderInApp(<FilterNameModal listId={listId} />, {store});
  const field = () => screen.getByTestId('maxPriceTextInput');
  fireEvent.changeText(field(), '700');
  fireEvent.press(screen.getByLabelText(/^Убрать/));
  expect(field().props.value).toBe('920');
});

test('at most eight filters become shortcuts, applied ones first, but never the discount filter or a filter without a choice', () => {
  const filters: CatalogFilter[] = [
    {key: 'has_discount', class_name: 'Toggle', values: [{selectable: true}]},
    {key: 'has_markdown', class_name: 'Toggle', values: [{selectable: false}]},
    {key: 'single', class_name: 'HasOne', values: [{id: 1}]},
    ...Array.from({length: 10}, (_, index) => ({
      key: `filter${index}`,
      class_name: 'HasOne',
      values: [{id: 1}, {id: 2}],
    })),
  ];
  const [chosen, others] = getPopularFilters(filters, {filter2: [1], filter9: [1]});
  expect(chosen.map(({key}) => key)).toEqual(['filter2']);
  expect(others.map(({key}) => key)).toEqual([0, 1, 3, 4, 5, 6, 7].map(index => `filter${index}`));
});
