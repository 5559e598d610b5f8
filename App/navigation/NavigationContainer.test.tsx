import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {StoreProvider} from 'App/components/StoreProvider';
import {MutableConstants} from 'App/config/MutableConstants';
import {quickActions} from 'App/platform/quickActions';
import {stuffActions} from 'App/store/stuff';
import {startTestStore} from 'App/workers/testStore';
import {act, render} from '@testing-library/react-native';
import type {Action} from 'expo-quick-actions';
import {browserHistory} from './links/browserHistory';
import {NavigationContainer} from './NavigationContainer';
import {getInstance} from './navigationHandle';

const mockActions: {choose?: (action: Action) => void} = {};
jest.mock('expo-quick-actions', () => ({
  initial: {id: 'SearchByCatalog|Поиск', title: 'Поиск'},
  setItems: async () => undefined,
  addListener: (choose: (action: Action) => void) => {
    mockActions.choose = choose;
  },
}));
jest.mock('./AppNavigator', () => {
  const {createNativeStackNavigator} = jest.requireActual('@react-navigation/native-stack');
  const Stack = createNativeStackNavigator();
  const Page = () => null;
  const names = ['Catalog', 'SearchContent', 'TabCart', 'SearchPhoto', 'ItemView'];
  return {
    AppNavigator: () => (
      <Stack.Navigator>
        {names.map(name => (
          <Stack.Screen key={name} name={name} component={Page} />
        ))}
      </Stack.Navigator>
    ),
  };
});

const passTime = () => jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000);

const start = async () => {
  const {store} = startTestStore({});
  store.dispatch(stuffActions.showToastMessage({toastType: 'info', text: 'Первое'}));
  const view = render(
    <StoreProvider store={store}>
      <NavigationContainer />
    </StoreProvider>,
  );
  await act(async () => undefined);
  passTime();
  return {...view, store};
};
const getShown = () => getInstance()?.getCurrentRoute();
const choose = (id: string, title = '') => act(async () => mockActions.choose?.({id, title}));

afterEach(() => jest.restoreAllMocks());

test('quick actions open their screens, also when chosen before there were any', async () => {
  quickActions.install();
  const {unmount} = await start();
  expect(getShown()?.name).toBe('SearchContent');
  await choose('Orders|Корзина');
  expect(getShown()).toMatchObject({name: 'TabCart', params: {screen: 'Cart'}});

  unmount();
  await choose('SearchByCatalog|Поиск');
  // Another app may send whatever it likes.
  await choose('Evil|{}');
  await start();
  expect(getShown()?.name).toBe('SearchContent');
});

test.each([
  ['Catalog', 'main'],
  ['ItemView', 'item'],
])('a start on %s counts as a view of %s', async (name, pageType) => {
  const hit = jest.spyOn(IvuAnalytics, 'logEvent').mockReturnValue();
  jest
    .spyOn(browserHistory, 'getStart')
    .mockReturnValue({routes: [{name, params: {pageType}}]} as never);
  await start();
  expect(hit.mock.calls).toMatchObject([[{n: 'hit', i: {'page-type': pageType}}]]);
});

test('another screen takes away what was said on the last one, but not what was said in leaving it', async () => {
  const {store} = await start();
  const getTexts = () => store.getState().stuff.toastMessages.map(({text}) => text);
  expect(getTexts()).toEqual(['Первое']);
  await act(async () => getInstance()?.navigate('ItemView', {itemId: 5}));
  expect(getTexts()).toEqual([]);
  await act(async () => {
    getInstance()?.goBack();
    store.dispatch(stuffActions.showToastMessage({toastType: 'success', text: 'Сохранено'}));
  });
  expect(getTexts()).toEqual(['Сохранено']);
});

test('"back" leads from one item to the one before it, which is in front again', async () => {
  const {store} = await start();
  await act(async () => getInstance()?.push('ItemView', {itemId: 1}));
  const first = getShown();
  store.dispatch(stuffActions.showToastMessage({toastType: 'info', text: 'О первом'}));
  passTime();
  await act(async () => getInstance()?.push('ItemView', {itemId: 2}));
  expect(getShown()).toMatchObject({params: {itemId: 2}});
  expect(store.getState().stuff.toastMessages).toEqual([]);
  await act(async () => getInstance()?.goBack());
  expect(getShown()).toMatchObject({key: first?.key, params: {itemId: 1}});
  expect(MutableConstants.screens.activeScreen).toBe(first?.key);
});

test('the camera remembers where it was opened from, whatever mode it changes to', async () => {
  const {store} = await start();
  await act(async () => getInstance()?.navigate('ItemView', {itemId: 5}));
  for (const mode of ['searchItems', 'barcode']) {
    await act(async () => store.dispatch(stuffActions.openCameraRequest(mode)));
    await act(async () => store.dispatch(stuffActions.openCameraSuccess(mode)));
    expect(getShown()).toMatchObject({name: 'SearchPhoto', params: {name: 'ItemView'}});
  }
});
