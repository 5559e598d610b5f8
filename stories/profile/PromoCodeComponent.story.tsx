/*
 * Shows PromoCodeComponent for two fixture codes and for one with a long code and description.
 */
import {PromoCodeComponent} from 'App/components/profile/PromoCodeComponent';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {StoryFile} from '../helpers/story';

export default {title: 'PromoCodeComponent'} satisfies StoryFile;

/**
 * With a single fixture item, second falls back to first, which works because first is bound
 * before it.
 */
const [first = {code: ''}, second = first] = Fixtures.promoCodesResponse.items;
/**
 * Repeats the description six times in a row to get a long text.
 */
const conditions = Array<string>(6)
  .fill(first.description ?? '')
  .join('');

export const Regular = () => <PromoCodeComponent item={first} />;
export const Dark = Regular;
export const WithColor = () => <PromoCodeComponent item={second} />;
export const DarkWithColor = WithColor;
export const Long = () => (
  <PromoCodeComponent item={{...first, code: 'WELCOME-NEW-BUYER-2026', description: conditions}} />
);
