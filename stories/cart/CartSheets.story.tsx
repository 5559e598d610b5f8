/*
 * Shows the two cart warning sheets, for an order below the minimum sum and for a cart with too
 * many rows.
 */
import {HeavyCart, MinimumSum} from 'App/components/cart/cartSheets';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'CartSheets',
  decorators: withStore({location: {selectedCity: {id: 1, name: 'Екатеринбург'}}}),
} satisfies StoryFile;

export const BelowMinimum = () => <MinimumSum minOrderSum={500} />;
export const TooManyRows = () => <HeavyCart />;
