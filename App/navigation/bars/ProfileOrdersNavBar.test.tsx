import {renderInApp} from 'App/components/renderInApp';
import type {RouteName} from 'App/navigation/routes';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {ProfileOrdersNavBar} from './ProfileOrdersNavBar';

type SetParams = (params: object) => void;

/** Renders the header and stores its route params, like React Navigation. */
const Bar = ({name, onDraw}: {name: RouteName; onDraw: (setParams: SetParams) => SetParams}) => {
  const [params, setParams] = useState<object>({});
  const navigation = {
    setParams: onDraw(newParams => setParams(previous => ({...previous, ...newParams}))),
    goBack: jest.fn(),
    addListener: () => () => undefined,
  };
  return <ProfileOrdersNavBar navigation={navigation as never} route={{key: 'a', name, params}} />;
};

const showBar = (name: RouteName) => {
  const changes: unknown[] = [];
  let setParams: SetParams = () => undefined;
  const follow = (set: SetParams) => {
    setParams = newParams => {
      changes.push(newParams);
      set(newParams);
    };
    return setParams;
  };
  renderInApp(<Bar name={name} onDraw={follow} />);
  fireEvent.press(screen.getByLabelText('Поиск'));
  changes.length = 0;
  return {changes, setParams: (params: object) => act(() => setParams(params))};
};
const type = (text: string) => fireEvent.changeText(screen.getByTestId('searchTextField'), text);
const wait = (ms = 300) => act(() => void jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, RouteName, string[], string, string]>([
  ['typing an order number', 'OrderHistory', ['1', '12', '12а', '123'], '123', '123'],
  [
    'typing an item name with a slash',
    'GoodsOrderHistory',
    ['toy/car 2 '],
    'toycar 2 ',
    'toycar 2',
  ],
  ['an emoji that was cut in two', 'GoodsOrderHistory', ['мишка \ud83e'], 'мишка \ud83e', 'мишка'],
])('%s starts one search', (_case, route, texts, shown, query) => {
  const {changes} = showBar(route);
  for (const text of texts) {
    type(text);
    wait(100);
  }
  expect(changes).toEqual([]);
  wait();
  expect(screen.getByTestId('searchTextField').props.value).toBe(shown);
  expect(changes).toEqual([{query}]);
  // An empty text shows all orders again, but the search stays open.
  type('');
  wait();
  expect(changes.at(-1)).toEqual({query: undefined});
  screen.getByTestId('searchTextField');
});

test.each<[string, (bar: ReturnType<typeof showBar>) => void]>([
  ['the user cancels it', () => fireEvent.press(screen.getByLabelText('Отмена'))],
  ['the page closes it', ({setParams}) => setParams({isSearch: false, query: undefined})],
])('the search ends without another request if %s', (_case, end) => {
  const bar = showBar('OrderHistory');
  type('1');
  wait();
  type('12');
  bar.changes.length = 0;
  end(bar);
  wait();
  screen.getByText('Заказы');
  expect(bar.changes).toEqual([{isSearch: false, query: undefined}]);
});
