import type {AppDispatch, AppStore} from 'App/store/createStore';
import type {RootState} from 'App/store/rootReducer';
import {useDispatch, useSelector, useStore} from 'react-redux';

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();
/** For what is read when something happens, not while drawing. */
export const useAppStore = useStore.withTypes<AppStore>();
