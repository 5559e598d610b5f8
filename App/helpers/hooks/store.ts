import type {AppDispatch, AppStore} from 'App/store/createStore';
import type {RootState} from 'App/store/rootReducer';
import {useDispatch, useSelector, useStore} from 'react-redux';

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();
/** Use this to read the state in event handlers. It doesn't re-render the component. */
export const useAppStore = useStore.withTypes<AppStore>();
