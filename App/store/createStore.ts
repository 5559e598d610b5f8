import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {setDeferredStore} from 'App/helpers/deferredStore';
import {applyMiddleware, legacy_createStore as createReduxStore} from 'redux';
import {persistReducer, persistStore} from 'redux-persist';
import createSagaMiddleware, {type Saga} from 'redux-saga';
import type {deferredSlices} from './deferredSlices';
import {addSlices, type RootState, rootReducer} from './rootReducer';
import {startupActions} from './startup';
import {persistConfig} from './storage/persistence';

type LoadDeferredSlices = () => Promise<{slices: typeof deferredSlices; root: Saga}>;

/** Also runs the sagas, and starts the app once the persisted state is restored. */
export const createStore = (root: Saga, loadDeferredSlices: LoadDeferredSlices) => {
  const sagaMiddleware = createSagaMiddleware();
  const store = createReduxStore(
    persistReducer<RootState>(persistConfig, rootReducer),
    applyMiddleware(IvuAnalytics.ivuMiddleware, sagaMiddleware),
  );
  sagaMiddleware.run(root);
  setDeferredStore(async () => {
    const deferred = await loadDeferredSlices();
    addSlices(deferred.slices);
    store.dispatch({type: 'SLICES_ADDED'});
    sagaMiddleware.run(deferred.root);
  });
  persistStore(store, null, () => store.dispatch(startupActions.startupApplication()));
  return store;
};

export type AppStore = ReturnType<typeof createStore>;
export type AppDispatch = AppStore['dispatch'];
