import {combineReducers} from 'redux';
import {reducer as block} from './block';
import {reducer as catalog} from './catalog';
import {reducer as category} from './category';
import {reducer as daData} from './daData';
import {reducer as developer} from './developer';
import {reducer as location} from './location';
import {reducer as notifications} from './notifications';
import {reducer as onboarding} from './onboarding';
import {reducer as settings} from './settings';
import {reducer as stuff} from './stuff';
import {reducer as user} from './user';

export const rootReducer = combineReducers({
  user,
  location,
  catalog,
  developer,
  stuff,
  daData,
  settings,
  category,
  notifications,
  block,
  onboarding,
});

export type RootState = ReturnType<typeof rootReducer>;
