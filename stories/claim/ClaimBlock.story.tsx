/*
 * Renders one claim item in its incomplete, answered, defective and disabled states, under a fixed
 * claim id.
 */
import {ClaimBlock} from 'App/components/claim/ClaimBlock';
import {answeredItem, claimedItem, incompleteItem} from '../helpers/claimSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'ClaimBlock'} satisfies StoryFile;

/**
 * The parameter takes its type from `claimedItem`, so the other samples must fit that shape to
 * compile.
 */
const show = (claimItem: typeof claimedItem) => () => (
  <ClaimBlock claimItem={claimItem} claimId={1318863} />
);

export const Incomplete = show(incompleteItem);
export const IncompleteDark = Incomplete;
export const Answered = show(answeredItem);
export const AnsweredDark = Answered;
export const Defective = show(claimedItem);
export const DefectiveDark = Defective;
export const Disabled = show({...answeredItem, isDisabled: true});
export const DisabledDark = Disabled;
