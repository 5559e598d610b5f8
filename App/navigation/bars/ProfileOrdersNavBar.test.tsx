import {StoreProvider} from 'App/components/StoreProvider';
import type {ScreenOptions} from 'App/navigation/screen';
import {rootReducer} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {legacy_createStore as createStore, type UnknownAction} from 'redux';
import {type OrderListType, orderActions} from './listActions';
import {ProfileOrdersNavBar} from './ProfileOrdersNavBar';

type Options = Extract<ScreenOptions, (...args: never[]) => unknown>;

const initial = rootReducer(undefined, {type: ''});
const {orderItemListTypeSwitch} = orderActions;

const showBar = (name: string) => {
  const actions: UnknownAction[] = [];
  const store = createStore((state: object = {}, action: UnknownAction) => {
    if (!action.type.startsWith('@@')) {
      actions.push(action);
    }
    const orderItemListType = action.newType as OrderListType | undefined;
    return orderItemListType ? {...state, order: {orderItemListType}} : {...initial, ...state};
  });
  const navigation = {
    setParams: jest.fn(),
    goBack: jest.fn(),
    addListener: () => () => undefined,
  };
  const getBar = (params?: object) => {
    const props = {navigation, route: {key: 'a', name, params}} as unknown as never;
    return (
      <StoreProvider store={store}>
        {(ProfileOrdersNavBar as Options)(props).header?.(props)}
      </StoreProvider>
    );
  };
  const {rerender} = render(getBar());
  fireEvent.press(screen.getByLabelText('Поиск'));
  return {store, actions, setParams: (params: object) => rerender(getBar(params))};
};
const type = (text: string) => fireEvent.changeText(screen.getByTestId('searchTextField'), text);
const wait = (ms = 300) => act(() => void jest.advanceTimersByTime(ms));

const found = (path: string, key: string) =>
  stuffActions.customRequest(
    `/api/v4/${path}/`,
    {},
    {
      action: 'SEARCH_ITEM_LIST_SUCCESS',
      params: {key, reset: true},
      fetchingName: key,
    },
  );

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [
    'OrderHistory',
    ['1', '12', '12а', '123'],
    '123',
    'app-order-history/search/123',
    'order-history',
  ],
  [
    'GoodsOrderHistory',
    ['toy/car 2 '],
    'toycar 2 ',
    'app-goods-orders-history/search/toycar%202',
    'goods-orders-history',
  ],
  [
    'GoodsOrderHistory',
    ['мишка \ud83e'],
    'мишка \ud83e',
    `app-goods-orders-history/search/${encodeURIComponent('мишка')}`,
    'goods-orders-history',
  ],
])('%s: %j is one search', (route, texts, shown, path, key) => {
  const {actions} = showBar(route);
  for (const text of texts) {
    type(text);
    wait(100);
  }
  expect(actions).toEqual([]);
  wait();
  expect(screen.getByTestId('searchTextField').props.value).toBe(shown);
  expect(actions).toEqual([found(path, key), orderItemListTypeSwitch('search')]);
});

test('without a text all orders come back, and the search stays open', () => {
  const {actions} = showBar('OrderHistory');
  type('1');
  wait();
  actions.length = 0;
  type('');
  wait();
  expect(actions.slice(-2)).toEqual([
    stuffActions.customAction([
      {
        type: 'BLOCK_LIST_SUCCESS',
        params: {data: null, key: 'orderSearchResultContainer', reset: true},
      },
      {type: 'SEARCH_ITEM_LIST_SUCCESS', params: {data: null, key: 'order-history'}},
    ]),
    orderItemListTypeSwitch('emptySearch'),
  ]);
  screen.getByTestId('searchTextField');
});

test.each<[string, (bar: ReturnType<typeof showBar>) => void]>([
  ['the user cancels it', () => fireEvent.press(screen.getByLabelText('Отмена'))],
  [
    'the screen shows all orders again',
    ({store}) => act(() => void store.dispatch(orderItemListTypeSwitch('default'))),
  ],
  ['the screen says so', ({setParams}) => setParams({isSearch: false})],
])('the search ends when %s, and nothing more is asked for', (_case, end) => {
  const bar = showBar('OrderHistory');
  type('1');
  wait();
  type('12');
  bar.actions.length = 0;
  end(bar);
  wait();
  screen.getByText('Заказы');
  expect(bar.actions).toEqual([orderItemListTypeSwitch('default')]);
});
