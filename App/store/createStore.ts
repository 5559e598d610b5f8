import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {applyMiddleware, legacy_createStore as createReduxStore} from 'redux';
import {persistReducer, persistStore} from 'redux-persist';
import createSagaMiddleware, {type Saga} from 'redux-saga';
import {type RootState, rootReducer} from './rootReducer';
import {startupActions} from './startup';
import {persistConfig} from './storage/persistence';

/** Builds the store and starts the workers; the app's start begins once the stored state is back. */
export const createStore = (root: Saga) => {
  const workers = createSagaMiddleware();
  const store = createReduxStore(
    persistReducer<RootState>(persistConfig, rootReducer),
    applyMiddleware(IvuAnalytics.ivuMiddleware, workers),
  );
  workers.run(root);
  persistStore(store, null, () => store.dispatch(startupActions.startupApplication()));
  return store;
};

export type AppStore = ReturnType<typeof createStore>;
export type AppDispatch = AppStore['dispatch'];
