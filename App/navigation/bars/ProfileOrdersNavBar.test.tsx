import {renderInApp} from 'App/components/renderInApp';
import type {RouteName} from 'App/navigation/routes';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {ProfileOrdersNavBar} from './ProfileOrdersNavBar';

/**
 * Opens the search in the header of a page. `changes` contains all later changes of the route
 * params, by the header or by `setParams`.
 */
const openSearch = (name: RouteName) => {
  const changes: object[] = [];
  let params = {};
  const setParams = (newParams: object) => {
    changes.push(newParams);
    params = {...params, ...newParams};
    act(() => rerender(getHeader()));
  };
  const navigation = {setParams, goBack: jest.fn(), addListener: () => () => undefined};
  const getHeader = () => (
    <ProfileOrdersNavBar navigation={navigation as never} route={{key: 'a', name, params}} />
  );
  const {rerender} = renderInApp(getHeader());
  fireEvent.press(screen.getByLabelText('Поиск'));
  changes.length = 0;
  return {changes, setParams};
};
const type = (text: string) => fireEvent.changeText(screen.getByTestId('searchTextField'), text);
const wait = (ms = 300) => act(() => void jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, RouteName, string[], string, string]>([
  [
    'an order number is searched once, when the user stops typing',
    'OrderHistory',
    ['1', '12', '12а', '123'],
    '123',
    '123',
  ],
  [
    'the search for ordered items leaves out a slash and the space at the end',
    'GoodsOrderHistory',
    ['toy/car 2 '],
    'toycar 2 ',
    'toycar 2',
  ],
  [
    'the search for ordered items leaves out an emoji that was cut in two',
    'GoodsOrderHistory',
    ['мишка \ud83e'],
    'мишка \ud83e',
    'мишка',
  ],
])('%s', (_case, route, texts, shown, query) => {
  const {changes} = openSearch(route);
  for (const text of texts) {
    type(text);
    wait(100);
  }
  expect(changes).toEqual([]);
  wait();
  expect(screen.getByTestId('searchTextField').props.value).toBe(shown);
  expect(changes).toEqual([{query}]);
});

test.each<[string, RouteName]>([
  ['orders', 'OrderHistory'],
  ['ordered items', 'GoodsOrderHistory'],
])(
  'if the user clears the search text, all %s appear again, and the search field stays open',
  (_name, route) => {
    const {changes} = openSearch(route);
    type('123');
    wait();
    type('');
    wait();
    expect(changes).toEqual([{query: '123'}, {query: undefined}]);
    screen.getByTestId('searchTextField');
  },
);

test.each<[string, (search: ReturnType<typeof openSearch>) => void]>([
  ['the user presses "Отмена"', () => fireEvent.press(screen.getByLabelText('Отмена'))],
  ['the page closes the search', ({setParams}) => setParams({isSearch: false, query: undefined})],
])(
  'if %s right after typing, the order search closes without searching for the last input',
  (_case, end) => {
    const search = openSearch('OrderHistory');
    type('1');
    wait();
    type('12');
    search.changes.length = 0;
    end(search);
    wait();
    screen.getByText('Заказы');
    expect(search.changes).toEqual([{isSearch: false, query: undefined}]);
  },
);
