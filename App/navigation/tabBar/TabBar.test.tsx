import {renderInApp} from 'App/components/renderInApp';
import {StoreProvider} from 'App/components/StoreProvider';
import {rootReducer} from 'App/store/rootReducer';
import type {BottomTabBarProps} from '@react-navigation/bottom-tabs';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {legacy_createStore as createStore} from 'redux';
import {TabBar} from './TabBar';
import {TabCartIcon} from './tabIcons';

const TABS = ['TabCatalog', 'TabSearch', 'TabCart', 'TabWish', 'TabProfile'];

/** Renders the bar with the tab `tab` selected and `depth` screens open in its stack. */
const showBar = (tab: string, depth = 1, refresh?: () => void) => {
  const dispatch = jest.fn();
  const navigate = jest.fn();
  const renderIcon = jest.fn(() => null);
  let state = {} as BottomTabBarProps['state'];
  const navigation = {emit: jest.fn(), dispatch, navigate, getState: () => state};
  const descriptors = Object.fromEntries(
    TABS.map(name => [name, {options: {tabBarLabel: name, tabBarIcon: renderIcon}}]),
  );
  const getBar = (openScreens: number) => {
    const params = {refreshCart: refresh, refresh, refreshProfile: refresh};
    const screens = Array.from({length: openScreens}, () => ({name: 'Any', params}));
    state = {
      index: TABS.indexOf(tab),
      routes: TABS.map(name => ({
        key: name,
        name,
        state: {index: openScreens - 1, routes: screens},
      })),
    } as unknown as typeof state;
    return (
      <StoreProvider store={store}>
        <TabBar {...({state, descriptors, navigation} as unknown as BottomTabBarProps)} />
      </StoreProvider>
    );
  };
  const {rerender} = render(getBar(depth));
  return {
    dispatch,
    navigate,
    renderIcon,
    open: (screens: number) => rerender(getBar(screens)),
  };
};
const store = createStore(rootReducer);

test.each([
  ['cart', 'TabCart'],
  ['favourites', 'TabWish'],
  ['profile', 'TabProfile'],
])('if the first screen of the %s is visible, pressing the tab reloads it', (_name, tab) => {
  const refresh = jest.fn();
  const {dispatch, navigate} = showBar(tab, 1, refresh);
  fireEvent.press(screen.getByTestId(tab));
  expect(refresh).toHaveBeenCalledTimes(1);
  expect(dispatch).not.toHaveBeenCalled();
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['the cart with another screen on top', 'TabCart', 2],
  ['the profile with two other screens on top', 'TabProfile', 3],
  ['the home page, even if it is already visible', 'TabCatalog', 1],
])('pressing the current tab goes back to its first screen: %s', (_case, tab, depth) => {
  const refresh = jest.fn();
  const {dispatch, navigate} = showBar(tab, depth, refresh);
  fireEvent.press(screen.getByTestId(tab));
  expect(dispatch).toHaveBeenCalledTimes(1);
  expect(refresh).not.toHaveBeenCalled();
  expect(navigate).not.toHaveBeenCalled();
});

test('pressing another tab shows its last page without reloading it', () => {
  const refresh = jest.fn();
  const {navigate} = showBar('TabCart', 1, refresh);
  fireEvent.press(screen.getByTestId('TabWish'));
  expect(navigate).toHaveBeenCalledWith('TabWish', undefined, {merge: true});
  expect(refresh).not.toHaveBeenCalled();
});

test.each([
  ['nothing if the cart is empty', 0, null],
  ['the number of items', 7, '7'],
  ['"99+" for more than 99 items', 250, '99+'],
])('the badge of the cart shows %s', (_case, totalItemsCount, text) => {
  renderInApp(<TabCartIcon color="red" />, {state: {cart: {info: {totalItemsCount}}}});
  expect(screen.queryByText(/\d/)?.props.children ?? null).toBe(text);
});

test("the tab bar doesn't re-render when a screen opens, but pressing the current tab still closes that screen", () => {
  const {renderIcon, open, dispatch} = showBar('TabCart');
  renderIcon.mockClear();
  open(2);
  expect(renderIcon).not.toHaveBeenCalled();
  fireEvent.press(screen.getByTestId('TabCart'));
  expect(dispatch).toHaveBeenCalledTimes(1);
});
