import {combineReducers} from 'redux';
import {reducer as onboarding} from './onboarding';
import {reducer as settings} from './settings';
import {reducer as stuff} from './stuff';
import {reducer as user} from './user';

export const rootReducer = combineReducers({user, stuff, settings, onboarding});

export type RootState = ReturnType<typeof rootReducer>;
