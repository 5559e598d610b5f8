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
let earlierActions: UnknownAction[] | undefined = [];

export const rootReducer: Reducer<RootState, UnknownAction> = (state, action) => {
  earlierActions?.push(action);
  return reduce(state, action);
};

/**
 * Adds the lazily loaded slices. They first process all earlier actions, so that they miss nothing.
 */
export const addSlices = (deferred: typeof deferredSlices) => {
  if (!earlierActions) {
    return;
  }
  const reduceDeferred = combineReducers(deferred) as Reducer;
  const deferredState = earlierActions.reduce(reduceDeferred, undefined);
  const reduceAll = combineReducers({...firstSlices, ...deferred}) as unknown as Reducer<RootState>;
  earlierActions = undefined;
  // The next action adds the new slices. From then on, they are part of `state`.
  reduce = (state, action) => {
    reduce = reduceAll;
    return reduceAll({...deferredState, ...state}, action);
  };
};
