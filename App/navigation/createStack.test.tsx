import {StoreProvider} from 'App/components/StoreProvider';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {rootReducer} from 'App/store/rootReducer';
import {
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
} from '@react-navigation/native';
import {act, render, screen as shown} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import {Text} from 'react-native';
import {createStore} from 'redux';
import {createStack} from './createStack';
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

test.each([
  ['toAll', {title: 'Аналоги', itemId: 5, pageType: 'list'}, {pageType: 'reviews', itemId: 5}],
  ['toFirst', {title: 'Аналоги', itemId: 5, pageType: 'list'}, {pageType: 'reviews'}],
  [undefined, {title: 'Внимание!'}, {pageType: 'reviews'}],
] as const)('what a flow was opened with goes %s', async (handsDownParams, first, later) => {
  const Flow = createStack(groups, {handsDownParams});
  const navigation = createNavigationContainerRef();
  renderWithStore(
    <NavigationContainer ref={navigation}>
      <Flow route={{params: {title: 'Аналоги', itemId: 5, pageType: 'list'}}} />
    </NavigationContainer>,
  );
  await shown.findByText(JSON.stringify(first));
  act(() => navigation.dispatch(StackActions.push('Reviews')));
  await shown.findByText(JSON.stringify(later));
});

const Page = () => {
  const {route, listId} = usePressOrigin();
  return <Text>{`${route?.name} ${listId === route?.key}`}</Text>;
};

test('what is pressed knows the screen it stands on', async () => {
  const Flow = createStack([{Reviews: screen<object>(async () => ({default: Page}), {})}]);
  renderWithStore(
    <NavigationContainer>
      <Flow />
    </NavigationContainer>,
  );
  await shown.findByText('Reviews true');
});
