import type {SearchHintsData} from 'App/api/records/search';
import {renderInApp} from 'App/components/renderInApp';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import type {SearchNavigation} from './SearchInput';
import {SearchBarContent, SearchBarItemList} from './searchBars';

const setup = (q: string, hints?: SearchHintsData) => {
  const {store, actions, types} = startTestStore({});
  store.dispatch(catalogActions.setSearchQuery(q));
  if (hints) {
    store.dispatch(catalogActions.searchHintsRequest(q));
    store.dispatch(catalogActions.searchHintsSuccess(hints));
  }
  const navigation = {setParams: jest.fn()};
  const navigate = jest.fn();
  setInstance({navigate} as Partial<NavigationHandle> as NavigationHandle);
  const onNavigateSearch = jest.fn();
  const known = actions.length;
  renderInApp(
    <SearchBarContent
      navigation={navigation as Partial<SearchNavigation> as SearchNavigation}
      onNavigateSearch={onNavigateSearch}
    />,
    {store},
  );
  return {
    store,
    navigate,
    onNavigateSearch,
    getTypes: () => types().slice(known),
    field: screen.getByTestId('searchTextField'),
  };
};

const product = {id: 1, sid: 2};
const redirect = {manualRedirect: '/new/'};

test.each([
  ['a word', 'кепка', {products: [product, product]}, 'list'],
  ['a word with one product', 'кепка', {products: [product]}, 'item'],
  ['a word with a page of its own', 'кепка', {...redirect, products: [product]}, 'page'],
  ['one letter', 'к', redirect, undefined],
  ['one emoji', '👍🏽', {}, 'list'],
  ['blanks', '  ', redirect, undefined],
])('the search for %s', (_case, q, hints, destination) => {
  const {field, navigate, onNavigateSearch, getTypes} = setup(q, hints);
  fireEvent(field, 'submitEditing');
  expect({
    list: onNavigateSearch.mock.calls.length,
    item: navigate.mock.calls.length,
    page: getTypes().filter(type => type === 'OPEN_URL').length,
  }).toEqual({list: 0, item: 0, page: 0, ...(destination && {[destination]: 1})});
  expect(getTypes().includes('SET_SELECTED_FILTERS_ITEM_LIST')).toBe(!!destination);
});

test('an older answer leads nowhere while hints are still loading', () => {
  const {store, field, onNavigateSearch} = setup('кепка', redirect);
  act(() => {
    store.dispatch(catalogActions.searchHintsRequest('кепка синяя'));
  });
  fireEvent(field, 'submitEditing');
  expect(onNavigateSearch).toHaveBeenCalled();
});

test('typing asks for hints without runs of blanks; an empty field forgets them', () => {
  const {store, field, getTypes} = setup('');
  fireEvent.changeText(field, 'синяя   кепка');
  expect(store.getState().catalog.q).toBe('синяя кепка');
  expect(getTypes()).toEqual(['SET_SEARCH_QUERY', 'SEARCH_HINTS_REQUEST']);
  fireEvent.changeText(field, '');
  expect(getTypes().slice(2)).toEqual(['CLEAR_HINT', 'SET_SEARCH_QUERY']);
});

const setupList = (props: ComponentProps<typeof SearchBarItemList>) => {
  const {store} = startTestStore({});
  const draw = (more?: typeof props) => (
    <SearchBarItemList onChangeText={jest.fn()} {...props} {...more} />
  );
  const {rerender} = renderInApp(draw(), {store});
  const field = screen.getByTestId('itemListSearchInput');
  return {
    type: (text: string) => fireEvent.changeText(field, text),
    blur: () => fireEvent(field, 'blur'),
    getText: () => field.props.value,
    redraw: (more: typeof props) => rerender(draw(more)),
  };
};

test('the bar of a list counts the goods when it isn’t being typed in', () => {
  const {blur, redraw} = setupList({query: 'кепка', totalCount: 54});
  expect(screen.queryByTestId('itemsCount')).toBeNull();
  blur();
  expect(screen.getByText('54 товара')).toBeTruthy();
  redraw({totalCount: 0});
  expect(screen.getByText('0 товаров')).toBeTruthy();
});

test('the bar of a list keeps its own text until its owner says otherwise', () => {
  const onChangeText = jest.fn();
  const {type, getText, redraw} = setupList({query: 'кепка', onChangeText, updateInput: 1});
  type('синяя   кепка');
  expect(getText()).toBe('синяя кепка');
  expect(onChangeText).toHaveBeenLastCalledWith('синяя   кепка');
  redraw({query: 'шапка'});
  expect(getText()).toBe('синяя кепка');
  redraw({query: 'шарф', updateInput: 2});
  expect(getText()).toBe('');
  fireEvent.press(screen.getByText('Отмена'));
  expect(getText()).toBe('шарф');
});
