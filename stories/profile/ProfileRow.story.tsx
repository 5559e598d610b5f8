/*
 * Shows ProfileRow for an order row, a promo row and a support row taken from the shared samples.
 */
import {ProfileRow} from 'App/components/profile/ProfileRow';
import {orderRow, promoRow, supportRows} from '../helpers/profileSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ProfileRow', args: storyStyles.paddingHorizontal} satisfies StoryFile;

export const Regular = () => <ProfileRow item={orderRow} />;
export const RegularDark = Regular;
export const WithoutCount = () => <ProfileRow item={promoRow} />;
/**
 * at(-1) is undefined for an empty list, and the row then gets an empty item.
 */
export const WithSubtitle = () => <ProfileRow item={supportRows.at(-1) ?? {}} />;
