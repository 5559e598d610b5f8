import {combineReducers, type Reducer, type UnknownAction} from 'redux';
import {reducer as cart} from './cart';
import {reducer as catalog} from './catalog';
import {reducer as catalogPages} from './catalogPages';
import {reducer as category} from './category';
import type {deferredSlices} from './deferredSlices';
import {reducer as developer} from './developer';
import {reducer as gift} from './gift';
import {reducer as itemStatus} from './itemStatus';
import {reducer as location} from './location';
import {reducer as mutations} from './mutations';
import {reducer as onboarding} from './onboarding';
import {reducer as pickupCode} from './pickupCode';
import {reducer as settings} from './settings';
import {reducer as stuff} from './stuff';
import {reducer as user} from './user';
import {reducer as wish} from './wish';

const firstSlices = {
  user,
  location,
  catalog,
  cart,
  wish,
  developer,
  stuff,
  settings,
  category,
  catalogPages,
  onboarding,
  gift,
  itemStatus,
  pickupCode,
  mutations,
};

type Slices = typeof firstSlices & typeof deferredSlices;
export type RootState = {[Name in keyof Slices]: ReturnType<Slices[Name]>};

const reduceFirst = combineReducers(firstSlices) as unknown as Reducer<RootState>;
let reduce = reduceFirst;
let missed: UnknownAction[] | undefined = [];

export const rootReducer: Reducer<RootState, UnknownAction> = (state, action) => {
  missed?.push(action);
  return reduce(state, action);
};

/**
 * Adds the lazily loaded slices to the state with the next action. Before that, they process all
 * actions since the start.
 */
export const addSlices = (later: typeof deferredSlices) => {
  if (!missed) {
    return;
  }
  const caughtUp = missed.reduce(combineReducers(later) as Reducer, undefined);
  const reduceAll = combineReducers({...firstSlices, ...later}) as unknown as Reducer<RootState>;
  missed = undefined;
  reduce = (state, action) => {
    reduce = reduceAll;
    return reduceAll({...caughtUp, ...state}, action);
  };
};
