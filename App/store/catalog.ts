import {type ActionsOf, createReducer} from './actions';
import {bannerActions, bannerHandlers, clearStories} from './catalog/banners';
import {clearUserData} from './catalog/clearUserData';
import {comparisonActions, comparisonHandlers} from './catalog/comparison';
import {itemDeliveryActions, itemDeliveryHandlers} from './catalog/delivery';
import {filterActions, filterHandlers} from './catalog/filters';
import {itemListActions, itemListHandlers} from './catalog/itemLists';
import {itemPageActions, itemPageHandlers} from './catalog/itemPage';
import {offerActions, offerHandlers} from './catalog/offers';
import {questionActions, questionHandlers} from './catalog/questions';
import {reviewActions, reviewHandlers} from './catalog/reviews';
import {searchActions, searchHandlers} from './catalog/search';
import {sortActions, sortHandlers} from './catalog/sorts';
import {type CatalogState, INITIAL_STATE} from './catalog/state';
import {waitingListActions, waitingListHandlers} from './catalog/waitingList';
import type {locationActions} from './location';
import {onSignOut, type SignOut} from './signOut';

export const catalogActions = {
  ...itemListActions,
  ...filterActions,
  ...sortActions,
  ...itemPageActions,
  ...reviewActions,
  ...questionActions,
  ...searchActions,
  ...offerActions,
  ...itemDeliveryActions,
  ...bannerActions,
  ...comparisonActions,
  ...waitingListActions,
};

export const reducer = createReducer<
  CatalogState,
  ActionsOf<typeof catalogActions> | SignOut | ReturnType<typeof locationActions.setCitySuccess>
>(INITIAL_STATE, {
  SET_CITY_SUCCESS: clearStories,
  ...onSignOut(clearUserData),
  ...itemListHandlers,
  ...filterHandlers,
  ...sortHandlers,
  ...itemPageHandlers,
  ...reviewHandlers,
  ...questionHandlers,
  ...searchHandlers,
  ...offerHandlers,
  ...itemDeliveryHandlers,
  ...bannerHandlers,
  ...comparisonHandlers,
  ...waitingListHandlers,
});
