import {NavBarProvider} from 'App/helpers/hooks/navBar';
import {OrientationProvider} from 'App/helpers/hooks/orientation';
import {GestureRoot} from 'App/platform/GestureRoot';
import {deferredSlices} from 'App/store/deferredSlices';
import {addSlices, type RootState, rootReducer} from 'App/store/rootReducer';
import {NavigationContainer} from '@react-navigation/native';
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {mapValues} from 'es-toolkit/object/mapValues';
import type {PropsWithChildren, ReactElement} from 'react';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {legacy_createStore as createStore, type Store, type UnknownAction} from 'redux';
import {StoreProvider} from './StoreProvider';

addSlices(deferredSlices);

type Options = {
  /** Store fields that differ from the initial state. */
  state?: {[Slice in keyof RootState]?: Partial<RootState[Slice]>};
  /** Used instead of `state`. `startTestStore` creates a store with running sagas. */
  store?: Store<RootState>;
};

const createStoreWith = (state: Options['state'] = {}): Store<RootState> => {
  const initial = rootReducer(undefined, {type: 'INITIAL'});
  const fullState = mapValues(initial, (slice, name) => ({...slice, ...state[name]})) as RootState;
  return createStore(rootReducer, fullState);
};

/** For tests: renders a component inside the providers that surround the app's screens. */
export const renderInApp = (
  element: ReactElement,
  {state, store = createStoreWith(state)}: Options = {},
) => {
  const wrapper = ({children}: PropsWithChildren) => (
    <StoreProvider store={store}>
      <GestureRoot>
        <SafeAreaProvider>
          <NavBarProvider>
            <OrientationProvider>
              <NavigationContainer>{children}</NavigationContainer>
            </OrientationProvider>
          </NavBarProvider>
        </SafeAreaProvider>
      </GestureRoot>
    </StoreProvider>
  );
  return {
    ...render(element, {wrapper}),
    store,
    dispatch: (action: UnknownAction) => act(() => void store.dispatch(action)),
  };
};

/** Returns the topmost element with this text or accessibility label. */
const findNamed = (name: string) => {
  const matches = [...screen.queryAllByText(name), ...screen.queryAllByLabelText(name)];
  const element = screen.UNSAFE_root.findAll(node => matches.includes(node)).at(-1);
  if (!element) {
    throw new Error(`Nothing on the screen is named "${name}"`);
  }
  return element;
};

/**
 * For tests: presses the elements with these names in turn. Waits until each appears, and lets the
 * sagas handle pending responses after each press.
 */
export const press = async (...names: string[]) => {
  for (const name of names) {
    const element = await waitFor(() => findNamed(name));
    if (element.props.accessibilityRole === 'switch') {
      fireEvent(element, 'valueChange', !element.props.value);
    } else {
      fireEvent.press(element);
    }
    await act(() => new Promise(resolve => setTimeout(resolve, 0)));
  }
};
