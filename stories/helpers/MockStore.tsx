import {StoreProvider} from 'App/components/StoreProvider';
import {deferredSlices} from 'App/store/deferredSlices';
import {addSlices, type RootState, rootReducer} from 'App/store/rootReducer';
import {mapValues} from 'es-toolkit/object/mapValues';
import {type PropsWithChildren, useContext} from 'react';
import {ReactReduxContext} from 'react-redux';
import {legacy_createStore as createStore} from 'redux';
import type {Decorator, StoryContext} from './story';

export type MockState = {[Slice in keyof RootState]?: Partial<RootState[Slice]>};

addSlices(deferredSlices);
const INITIAL_STATE = rootReducer(undefined, {type: 'INITIAL'});

/**
 * Creates a store that never changes. `state` replaces fields of the initial state, or of `base`.
 */
export const mockStore = (state: MockState, base = INITIAL_STATE) => {
  const fullState = mapValues(base, (slice, name) => ({...slice, ...state[name]})) as RootState;
  return createStore(() => fullState);
};

type MockStoreProps = PropsWithChildren<{state: MockState}>;

/**
 * Provides a store that never changes. Fields that `state` doesn't contain, such as the colour
 * scheme, come from the mock store around it.
 */
export const MockStore = ({state, children}: MockStoreProps) => {
  const around = useContext(ReactReduxContext)?.store.getState() as RootState | undefined;
  return <StoreProvider store={mockStore(state, around)}>{children}</StoreProvider>;
};

/** Provides a mock store to all variants of a file: `decorators: [withStore({…})]`. */
export const withStore =
  (state: MockState | ((context: StoryContext) => MockState)): Decorator =>
  (variant, context) => (
    <MockStore state={typeof state === 'function' ? state(context) : state}>{variant()}</MockStore>
  );
