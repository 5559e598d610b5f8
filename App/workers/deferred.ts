import {deferredSlices} from 'App/store/deferredSlices';
import {combineBindings} from './bindings';
import {blockBindings} from './blocks';
import {trademarkBindings} from './catalog/trademarkBindings';
import {claimBindings} from './claim/claimBindings';
import {jpBindings} from './jp/jpBindings';
import {daDataBindings} from './location/daDataBindings';
import {notificationBindings} from './notificationBindings';
import {orderBindings} from './order/orderBindings';
import {uploadBindings} from './uploadBindings';
import {currencyBindings} from './user/currencies';
import {discountBindings} from './user/discounts';
import {personalDataBindings} from './user/personalDataBindings';
import {profilePageBindings} from './user/profilePage';

/**
 * Export this saga here, because this file has usually loaded already. A phone that has just woken
 * up may have no connection to load another file.
 */
export {refreshAfterReturn} from './appReturn';

/** Everything that the startup doesn't need: the other slices and their sagas. */
export const deferred = {
  slices: deferredSlices,
  workers: combineBindings([
    ...blockBindings,
    ...trademarkBindings,
    ...notificationBindings,
    ...orderBindings,
    ...jpBindings,
    ...claimBindings,
    ...uploadBindings,
    ...daDataBindings,
    ...currencyBindings,
    ...discountBindings,
    ...personalDataBindings,
    ...profilePageBindings,
  ]),
};
