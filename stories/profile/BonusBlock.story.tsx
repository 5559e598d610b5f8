/*
 * Shows BonusBlock with a balance, with zero and as a stub; isStub alone separates the last two.
 */
import {BonusBlock} from 'App/components/profile/BalanceBlock';
import type {StoryFile} from '../helpers/story';

export default {title: 'BonusBlock'} satisfies StoryFile;

export const Default = () => <BonusBlock qty={123} />;
export const DefaultDark = Default;
export const WithoutQty = () => <BonusBlock qty={0} />;
export const Stub = () => <BonusBlock qty={0} isStub />;
