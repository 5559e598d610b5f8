import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {StoreProvider} from 'App/components/StoreProvider';
import {MutableConstants} from 'App/config/MutableConstants';
import {quickActions} from 'App/platform/quickActions';
import {stuffActions} from 'App/store/stuff';
import {startTestStore} from 'App/workers/testStore';
import {act, render} from '@testing-library/react-native';
import type {Action} from 'expo-quick-actions';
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

test('quick actions of the app icon open their screens, even if chosen before the navigation is ready', async () => {
  quickActions.install();
  const {unmount} = await start();
  expect(getShown()?.name).toBe('SearchContent');
  await choose('Orders|Корзина');
  expect(getShown()).toMatchObject({name: 'TabCart', params: {screen: 'Cart'}});

  unmount();
  await choose('SearchByCatalog|Поиск');
  // Other apps can send any action. An invalid one must not replace the pending one.
  await choose('Evil|{}');
  await start();
  expect(getShown()?.name).toBe('SearchContent');
});

test('each visited page is reported to analytics once, including the first', async () => {
  const logEvent = jest.spyOn(IvuAnalytics, 'logEvent').mockReturnValue();
  await start();
  await act(async () => getInstance()?.navigate('ItemView', {itemId: 5}));
  expect(logEvent.mock.calls.map(([{n, i}]) => [n, i])).toEqual([
    ['hit', {'page-type': 'catalog'}],
    ['hit', {'page-type': 'item_view', ref: 'Catalog'}],
  ]);
});

test('changing the screen hides the old toast, but not one that appears at the same time', async () => {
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

test('a second item hides the toast of the first one, and "back" returns to the first item', async () => {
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

test('the camera still knows which screen opened it after the user switches from photo search to barcodes', async () => {
  const {store} = await start();
  await act(async () => getInstance()?.navigate('ItemView', {itemId: 5}));
  for (const mode of ['searchItems', 'barcode']) {
    await act(async () => store.dispatch(stuffActions.openCameraRequest(mode)));
    await act(async () => store.dispatch(stuffActions.openCameraSuccess(mode)));
    expect(getShown()).toMatchObject({name: 'SearchPhoto', params: {name: 'ItemView'}});
  }
});
