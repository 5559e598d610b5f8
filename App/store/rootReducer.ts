import {combineReducers} from 'redux';
import {reducer as block} from './block';
import {reducer as blockPages} from './blockPages';
import {reducer as cart} from './cart';
import {reducer as catalog} from './catalog';
import {reducer as catalogPages} from './catalogPages';
import {reducer as category} from './category';
import {reducer as choices} from './choices';
import {reducer as claim} from './claim';
import {reducer as daData} from './daData';
import {reducer as developer} from './developer';
import {reducer as gift} from './gift';
import {reducer as itemStatus} from './itemStatus';
import {reducer as location} from './location';
import {reducer as notifications} from './notifications';
import {reducer as onboarding} from './onboarding';
import {reducer as order} from './order';
import {reducer as pickupCode} from './pickupCode';
import {reducer as settings} from './settings';
import {reducer as stuff} from './stuff';
import {reducer as trademarks} from './trademarks';
import {reducer as uploads} from './uploads';
import {reducer as user} from './user';
import {reducer as wish} from './wish';

export const rootReducer = combineReducers({
  user,
  location,
  catalog,
  cart,
  wish,
  developer,
  stuff,
  daData,
  settings,
  category,
  catalogPages,
  notifications,
  block,
  blockPages,
  onboarding,
  gift,
  itemStatus,
  trademarks,
  pickupCode,
  choices,
  claim,
  order,
  uploads,
});

export type RootState = ReturnType<typeof rootReducer>;
