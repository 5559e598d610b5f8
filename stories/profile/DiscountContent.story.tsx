/*
 * Shows DiscountContent with the full fixture list and with its first entry; slice returns a new
 * array, so the shared fixture stays intact.
 */
import {DiscountContent} from 'App/components/profile/DiscountContent';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {StoryFile} from '../helpers/story';

export default {title: 'DiscountContent'} satisfies StoryFile;

const {personalDiscounts} = Fixtures;

export const Regular = () => <DiscountContent discounts={personalDiscounts} />;
export const RegularDark = Regular;
export const OneDiscount = () => <DiscountContent discounts={personalDiscounts.slice(0, 1)} />;
