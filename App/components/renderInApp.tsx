import {StoreProvider} from 'App/components/StoreProvider';
import {NavBarProvider} from 'App/helpers/hooks/navBar';
import {OrientationProvider} from 'App/helpers/hooks/orientation';
import {GestureRoot} from 'App/platform/GestureRoot';
import {laterSlices} from 'App/store/laterSlices';
import {addSlices, type RootState, rootReducer} from 'App/store/rootReducer';
import {NavigationContainer} from '@react-navigation/native';
import {act, render} from '@testing-library/react-native';
import {mapValues} from 'es-toolkit/object/mapValues';
import type {PropsWithChildren, ReactElement} from 'react';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {legacy_createStore as createStore, type Store, type UnknownAction} from 'redux';

addSlices(laterSlices);

type Options = {
  /** Fields of the store that differ from a fresh start. */
  state?: {[Slice in keyof RootState]?: Partial<RootState[Slice]>};
  /** In place of `state`: one with workers, made by `startTestStore`. */
  store?: Store<RootState>;
};

const createStoreWith = (state: Options['state'] = {}): Store<RootState> => {
  const initial = rootReducer(undefined, {type: 'INITIAL'});
  const whole = mapValues(initial, (slice, name) => ({...slice, ...state[name]})) as RootState;
  return createStore(rootReducer, whole);
};

/** For tests: draws a component with all that the app has around its screens. */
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
