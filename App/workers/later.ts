import {laterSlices} from 'App/store/laterSlices';
import {joined} from './bindings';
import {blockBindings} from './blocks';
import {trademarkBindings} from './catalog/trademarkBindings';
import {claimBindings} from './claim/claimBindings';
import {daDataBindings} from './location/daDataBindings';
import {orderBindings} from './order/orderBindings';
import {uploadBindings} from './uploadBindings';
import {personalDataBindings} from './user/personalDataBindings';

/** What the start does without: the rest of the store, and the workers that belong to it. */
export const later = {
  slices: laterSlices,
  workers: joined([
    ...blockBindings,
    ...trademarkBindings,
    ...orderBindings,
    ...claimBindings,
    ...uploadBindings,
    ...daDataBindings,
    ...personalDataBindings,
  ]),
};
