import {api} from './api';
import {bannerBindings} from './banners';
import {joined} from './bindings';
import {blockBindings} from './blocks';
import {cartBindings} from './cart/cartBindings';
import {categoryBindings} from './category';
import {claimBindings} from './claim/claimBindings';
import {comparisonBindings} from './comparisonBindings';
import {customRequestBindings} from './customRequests';
import {daDataBindings} from './daDataBindings';
import {deliveryBindings} from './delivery';
import {developerBindings} from './developer';
import {giftBindings} from './giftBindings';
import {itemListBindings} from './itemLists';
import {itemPageBindings} from './itemPageBindings';
import {itemStatusBindings} from './itemStatus';
import {linkBindings} from './links';
import {locationBindings} from './location';
import {navigationBindings} from './navigation';
import {notificationBindings} from './notificationBindings';
import {offerBindings} from './offerBindings';
import {orderBindings} from './orderBindings';
import {questionBindings} from './questionBindings';
import {reviewBindings} from './reviewBindings';
import {searchBindings} from './searchBindings';
import {startBindings} from './start/startBindings';
import {trademarkBindings} from './trademarkBindings';
import {userBindings} from './user/userBindings';
import {waitingListBindings} from './waitingList';
import {wishBindings} from './wish/wishBindings';

/** Which worker answers which action: each domain's own list says it. */
const bindings = joined([
  ...startBindings,
  ...linkBindings,
  ...navigationBindings,
  ...customRequestBindings,
  ...blockBindings,
  ...userBindings,
  ...locationBindings,
  ...categoryBindings,
  ...trademarkBindings,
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
  ...orderBindings,
  ...claimBindings,
  ...itemStatusBindings,
  ...daDataBindings,
  ...notificationBindings,
  ...developerBindings,
]);

/** All the app's workers, and the actions that have one. */
export const root = Object.assign(() => bindings(api), {types: bindings.types});
