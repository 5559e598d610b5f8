import type {AppDispatch} from 'App/store/createStore';
import type {RootState} from 'App/store/rootReducer';
import {useDispatch, useSelector} from 'react-redux';

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();
