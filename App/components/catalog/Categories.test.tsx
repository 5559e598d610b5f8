import type {SubCategory} from 'App/api/records/itemList';
import {renderInApp} from 'App/components/renderInApp';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {setInstance} from 'App/navigation/navigationHandle';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, screen} from '@testing-library/react-native';
import {Categories} from './Categories';

const PAGE: ActiveRoute = {
  key: 'page',
  name: 'Category',
  params: {slice: 'has_discount', title: 'Скидки'},
};

const push = jest.fn();
beforeEach(() => {
  push.mockClear();
  let currentKey = PAGE.key;
  push.mockImplementation(() => (currentKey = 'next'));
  setInstance({push, getCurrentRoute: () => ({key: currentKey})} as never);
});
afterEach(() => setInstance());

const renderCategories = (subCategories: SubCategory[], mainCategoriesCount?: number) => (
  <PressOriginProvider route={PAGE}>
    <Categories subCategories={subCategories} mainCategoriesCount={mainCategoriesCount} />
  </PressOriginProvider>
);

const show = (
  subCategories: SubCategory[],
  mainCategoriesCount?: number,
  store?: ReturnType<typeof startTestStore>['store'],
) => renderInApp(renderCategories(subCategories, mainCategoriesCount), {store});

const create = (count: number): SubCategory[] =>
  Array.from({length: count}, (_, index) => ({id: index + 1, name: `Полка ${index + 1}`}));
const countRows = () => screen.getAllByText(/^Полка/).length;

test.each([
  [8, 7, 'Еще 1 категория', 'Скрыть 1 категорию'],
  [5, 3, 'Еще 2 категории', 'Скрыть 2 категории'],
  [15, 3, 'Еще 12 категорий', 'Скрыть 12 категорий'],
])(
  'a list of %i categories shows only the first %i until the user expands the list',
  (all, main, more, less) => {
    show(create(all), main);
    expect(countRows()).toBe(main);
    fireEvent.press(screen.getByText(more));
    expect(countRows()).toBe(all);
    fireEvent.press(screen.getByText(less));
    expect(countRows()).toBe(main);
  },
);

test('after a refetch, categories stay expanded if they are the same, and collapse if they have changed', () => {
  const {rerender} = show(create(8), 3);
  fireEvent.press(screen.getByText('Еще 5 категорий'));
  rerender(renderCategories(create(8), 3));
  expect(countRows()).toBe(8);
  rerender(renderCategories(create(9), 3));
  expect(countRows()).toBe(3);
});

test.each([
  ['a list with only four categories is never collapsed', 4, 3],
  [
    "a list of categories isn't collapsed if the number of its main categories is unknown",
    9,
    undefined,
  ],
])('%s', (_title, all, main) => {
  show(create(all), main);
  expect(countRows()).toBe(all);
  expect(screen.queryByText(/^Еще/)).toBeNull();
});

test('a double press opens a category once, with the discount filter of the current list', () => {
  show([{id: 7, name: 'Чайники', fullUrlPath: 'posuda/chayniki', is_adult: true}, {id: 8}]);
  fireEvent.press(screen.getByText('Чайники'));
  fireEvent.press(screen.getByText('Чайники'));
  expect(push).toHaveBeenCalledTimes(1);
  expect(push.mock.lastCall).toMatchObject([
    'Category',
    {
      categoryId: 7,
      title: 'Чайники',
      slice: 'has_discount',
      pageType: 'promotion',
      fullSlug: 'posuda/chayniki',
      isAdult: true,
    },
  ]);
});

test('selected filters apply to the opened category, except for the category filter', () => {
  const selectedFilters = {has_stock: true, category_tree: [5]};
  renderInApp(
    <PressOriginProvider route={PAGE}>
      <Categories subCategories={create(1)} selectedFilters={selectedFilters} />
    </PressOriginProvider>,
  );
  fireEvent.press(screen.getByText('Полка 1'));
  expect(push.mock.lastCall[1].selectedFilters).toEqual({has_stock: true});
});

test('a category that has a URL but no id opens as a link', () => {
  const {store, actions} = startTestStore({});
  show([{title: 'Новинки', url: '/new/', fullUrlPath: 'new'}], undefined, store);
  fireEvent.press(screen.getByText('Новинки'));
  expect(push).not.toHaveBeenCalled();
  expect(actions).toMatchObject([{type: 'OPEN_URL', link: '/new/', params: {fullUrlPath: 'new'}}]);
});
