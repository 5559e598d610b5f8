import {StoreProvider} from 'App/components/StoreProvider';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {rootReducer} from 'App/store/rootReducer';
import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, render, screen as shown} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import {Text} from 'react-native';
import {createStore} from 'redux';
import {createStack, type StackSettings} from './createStack';
import {screen} from './screen';

const renderWithStore = (element: ReactElement) =>
  render(<StoreProvider store={createStore(rootReducer)}>{element}</StoreProvider>);

const showParams = async () => ({
  default: ({route}: {route: {params: object}}) => <Text>{JSON.stringify(route.params)}</Text>,
});
const groups = [
  {
    OtherItemList: screen(showParams, {}, {title: 'Внимание!'}),
    Reviews: screen(showParams, {}, {pageType: 'reviews'}),
  },
];

/**
 * Opens a flow with these params. The returned function opens a page in the flow, and returns the
 * params that this page gets.
 */
const open = (settings: StackSettings, params: object) => {
  const Flow = createStack(groups, settings);
  const Root = createNativeStackNavigator();
  const navigation = createNavigationContainerRef<ParamListBase>();
  renderWithStore(
    <NavigationContainer ref={navigation}>
      <Root.Navigator>
        <Root.Screen name="Flow" component={Flow} initialParams={params} />
      </Root.Navigator>
    </NavigationContainer>,
  );
  return (name: string) => {
    act(() => navigation.dispatch(StackActions.push(name)));
    return navigation.getCurrentRoute()?.params;
  };
};
const ANALOGUES = {title: 'Аналоги', itemId: 5, pageType: 'list'};

test.each([
  [
    'with `forwardsParams`, only the first page of a flow gets the params of the flow',
    {forwardsParams: true},
    ANALOGUES,
  ],
  [
    'without `forwardsParams`, no page of a flow gets the params of the flow',
    {},
    {title: 'Внимание!'},
  ],
])('%s', async (_case, settings, first) => {
  const push = open(settings, ANALOGUES);
  await shown.findByText(JSON.stringify(first));
  expect(push('Reviews')).toEqual({pageType: 'reviews'});
  expect(push('OtherItemList')).toEqual({title: 'Внимание!'});
});

test('if a flow opens at a page other than its first, only that page gets the params', async () => {
  const push = open({forwardsParams: true}, {screen: 'Reviews', params: {itemId: 5}});
  await shown.findByText(JSON.stringify({pageType: 'reviews', itemId: 5}));
  expect(push('OtherItemList')).toEqual({title: 'Внимание!'});
  expect(push('Reviews')).toEqual({pageType: 'reviews'});
});

const Page = () => {
  const {route, listId} = usePressOrigin();
  return <Text>{`${route?.name} ${listId === route?.key}`}</Text>;
};

test('`usePressOrigin` returns the screen that contains the component', async () => {
  const Flow = createStack([{Reviews: screen<object>(async () => ({default: Page}), {})}]);
  renderWithStore(
    <NavigationContainer>
      <Flow />
    </NavigationContainer>,
  );
  await shown.findByText('Reviews true');
});
