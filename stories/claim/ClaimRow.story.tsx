/*
 * Renders a claim row for a draft and for a claim under consideration. Both get the same three
 * callbacks, so the differences come from the claim record.
 */
import type {Claim} from 'App/api/records/claim';
import {ClaimRow} from 'App/components/claim/ClaimRow';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'ClaimRow'} satisfies StoryFile;

const show = (claim: Claim) => () => (
  <ClaimRow
    claim={claim}
    onPress={action('onPress')}
    onDeleteClaim={action('onDeleteClaim')}
    onCancelClaim={action('onCancelClaim')}
  />
);

/**
 * Sets `is_editable` and leaves out `canCancel`; Processing does the reverse.
 */
export const Draft = show({
  id: 2900976,
  created_at: '2024-09-04T05:50:34Z',
  claim_status: {id: 1, title: 'Черновик', color: '#607D8B'},
  is_editable: true,
});
export const DraftDark = Draft;
export const Processing = show({
  id: 2870475,
  created_at: '2024-08-06T10:02:23Z',
  claim_status: {id: 3, title: 'На рассмотрении', color: '#FFAB00'},
  canCancel: true,
});
