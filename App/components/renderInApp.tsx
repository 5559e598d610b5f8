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
  const whole = mapValues(initial, (slice, name) => ({...slice, ...state[name]})) as RootState;
  return createStore(rootReducer, whole);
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
  const named = [...screen.queryAllByText(name), ...screen.queryAllByLabelText(name)];
  const found = screen.UNSAFE_root.findAll(node => named.includes(node)).at(-1);
  if (!found) {
    throw new Error(`Nothing on the screen is named "${name}"`);
  }
  return found;
};

/**
 * For tests: presses the elements with these names in turn. Waits until each appears, and lets the
 * sagas handle pending responses after each press.
 */
export const press = async (...names: string[]) => {
  for (const name of names) {
    const found = await waitFor(() => findNamed(name));
    if (found.props.accessibilityRole === 'switch') {
      fireEvent(found, 'valueChange', !found.props.value);
    } else {
      fireEvent.press(found);
    }
    await act(() => new Promise(resolve => setTimeout(resolve, 0)));
  }
};
