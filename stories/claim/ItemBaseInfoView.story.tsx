/*
 * Renders the base information of a claimed item as a plain, selectable, disabled or deletable
 * block. One item serves all stories, and the props decide the form.
 */
import {ItemBaseInfoView} from 'App/components/claim/ItemBaseInfoView';
import {action} from '../helpers/action';
import {claimedItemInfo} from '../helpers/claimSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemBaseInfoView'} satisfies StoryFile;

/**
 * The spread comes first, so `qty`, `price` and `otherClaim` override the sample's values.
 */
const item = {
  ...claimedItemInfo,
  qty: '1 шт.',
  price: 385,
  otherClaim: {text: 'По товару уже созданы претензии', claimIds: [21324125, 21324122315]},
};

export const Regular = () => <ItemBaseInfoView item={item} />;
export const IsSelectableClaim = () => (
  <ItemBaseInfoView item={item} isSelected onPress={action('onPress')} />
);
export const IsSelectableClaimDark = IsSelectableClaim;
/**
 * Passes `isSelected` as false, whereas Regular leaves it undefined.
 */
export const Disabled = () => (
  <ItemBaseInfoView item={{...item, isDisabled: true}} isSelected={false} />
);
export const IsClaimReason = () => (
  <ItemBaseInfoView item={item} handlePressDelete={action('handlePressDelete')} />
);
