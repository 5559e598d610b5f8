import {api} from './api';
import {combineBindings} from './bindings';
import {cartBindings} from './cart/cartBindings';
import {bannerBindings} from './catalog/banners';
import {catalogPageBindings} from './catalog/catalogPageBindings';
import {homeBlockBindings} from './catalog/homeBlocks';
import {itemListBindings} from './catalog/itemLists';
import {offerBindings} from './catalog/offerBindings';
import {searchBindings} from './catalog/searchBindings';
import {customRequestBindings} from './customRequests';
import {developerBindings} from './developer';
import {giftBindings} from './giftBindings';
import {comparisonBindings} from './item/comparisonBindings';
import {deliveryBindings} from './item/delivery';
import {itemPageBindings} from './item/itemPageBindings';
import {itemStatusBindings} from './item/itemStatus';
import {waitingListBindings} from './item/waitingList';
import {linkBindings} from './links';
import {locationBindings} from './location/location';
import {navigationBindings} from './navigation';
import {questionBindings} from './reviews/questionBindings';
import {reviewBindings} from './reviews/reviewBindings';
import {startBindings} from './start/startBindings';
import {watchSession} from './user/endedSession';
import {userBindings} from './user/userBindings';
import {wishBindings} from './wish/wishBindings';
import {withRetries} from './withRetries';

const retrying = withRetries(api);
const session = watchSession(retrying.api);

/** Bindings that the startup needs. All others are in `deferred.ts`. */
const bindings = combineBindings([
  ...startBindings,
  ...linkBindings,
  ...navigationBindings,
  ...customRequestBindings,
  ...userBindings,
  retrying.binding,
  session.binding,
  ...locationBindings,
  ...homeBlockBindings,
  ...catalogPageBindings,
  ...itemListBindings,
  ...itemPageBindings,
  ...searchBindings,
  ...deliveryBindings,
  ...bannerBindings,
  ...offerBindings,
  ...questionBindings,
  ...reviewBindings,
  ...cartBindings,
  ...giftBindings,
  ...wishBindings,
  ...comparisonBindings,
  ...waitingListBindings,
  ...itemStatusBindings,
  ...developerBindings,
]);

/** Root saga for the startup. `types` contains the types of all actions that it handles. */
export const root = Object.assign(() => bindings.run(session.api), {types: bindings.types});

export const loadDeferredSlices = async () => {
  const {slices, workers} = (await import('./deferred')).deferred;
  return {slices, root: () => workers.run(session.api)};
};
