/*
 * Shows the promo code block with and without a code in the order draft.
 */
import {PromoCode} from 'App/screens/order/steps/details/PromoCode';
import {beginDraft} from 'App/store/draft';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'PromoCode'} satisfies StoryFile;

/**
 * Returns a story with its own mock store; called without an argument, it begins the draft with
 * promo_code undefined.
 */
const show = (promo_code?: string) => () => (
  <MockStore state={{order: {draft: beginDraft({promo_code})}}}>
    <PromoCode orderSum={456} />
  </MockStore>
);

export const Regular = show();
export const RegularDark = Regular;
export const CorrectPromoCode = show('123');
export const CorrectPromoCodeDark = CorrectPromoCode;
