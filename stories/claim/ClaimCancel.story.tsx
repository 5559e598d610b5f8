/*
 * Renders the claim cancellation screen with its reasons read from a mocked store. The claim
 * starts from `NEW_CLAIM` and gets an empty item list.
 */
import {ClaimCancel} from 'App/components/claim/ClaimCancel';
import {NEW_CLAIM, toClaimQueryKey} from 'App/store/claim/state';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

/**
 * Position decides the id: the first reason becomes 1 and the last 6, so reordering renumbers
 * them.
 */
const REASONS = [
  'Неисправность устранена',
  'Товар найден',
  'Не устраивают условия возврата',
  'Изменил решение',
  'Неверно оформлена претензия',
  'Другое',
];

export default {
  title: 'ClaimCancel',
  args: storyStyles.flex,
  decorators: withStore({
    claim: {
      claims: {
        123: {
          ...NEW_CLAIM,
          claimItems: {items: [], loadedKey: toClaimQueryKey()},
          cancelReasons: REASONS.map((name, index) => ({id: index + 1, name})),
        },
      },
    },
  }),
} satisfies StoryFile;

/**
 * Has to equal the key under `claims` in the decorator.
 */
export const Regular = () => <ClaimCancel claimId={123} />;
export const RegularDark = Regular;
