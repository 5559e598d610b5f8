import {HeavyCart, MinimumSum} from 'App/components/cart/cartSheets';
import type {StoryFile} from '../helpers/story';

export default {title: 'CartSheets'} satisfies StoryFile;

export const BelowMinimum = () => <MinimumSum minOrderSum={500} />;
export const TooManyRows = () => <HeavyCart />;
