import {combineReducers} from 'redux';
import {reducer as cart} from './cart';
import {reducer as gift} from './gift';
import {reducer as itemStatus} from './itemStatus';
import {reducer as onboarding} from './onboarding';
import {reducer as settings} from './settings';
import {reducer as stuff} from './stuff';
import {reducer as user} from './user';
import {reducer as wish} from './wish';

export const rootReducer = combineReducers({
  user,
  cart,
  wish,
  stuff,
  settings,
  onboarding,
  gift,
  itemStatus,
});

export type RootState = ReturnType<typeof rootReducer>;
