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
  ['TabCart', 1, 'reloads its first screen'],
  ['TabWish', 1, 'reloads its first screen'],
  ['TabProfile', 1, 'reloads its first screen'],
  ['TabCart', 2, 'goes back to its first screen'],
  ['TabProfile', 3, 'goes back to its first screen'],
  ['TabCatalog', 1, 'goes back to its first screen'],
])('pressing %s again at stack depth %i %s', (tab, depth, effect) => {
  const refresh = jest.fn();
  const {dispatch, navigate} = showBar(tab, depth, refresh);
  fireEvent.press(screen.getByTestId(tab));
  expect(refresh).toHaveBeenCalledTimes(effect === 'reloads its first screen' ? 1 : 0);
  expect(dispatch).toHaveBeenCalledTimes(effect === 'reloads its first screen' ? 0 : 1);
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
  [0, null],
  [7, '7'],
  [250, '99+'],
])('the badge for %i items in the cart is correct', (totalItemsCount, text) => {
  renderInApp(<TabCartIcon color="red" />, {state: {cart: {info: {totalItemsCount}}}});
  expect(screen.queryByText(/\d/)?.props.children ?? null).toBe(text);
});

test("opening a screen in a tab doesn't re-render the bar, but the next press closes that screen", () => {
  const {renderIcon, open, dispatch} = showBar('TabCart');
  renderIcon.mockClear();
  open(2);
  expect(renderIcon).not.toHaveBeenCalled();
  fireEvent.press(screen.getByTestId('TabCart'));
  expect(dispatch).toHaveBeenCalledTimes(1);
});
