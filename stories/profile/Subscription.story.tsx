/*
 * Shows one Subscription with and without push permission, with the sample subscriptions also
 * placed in the store.
 */
import {Subscription} from 'App/components/profile/Subscription';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {subscriptions} from '../helpers/subscriptionSamples';

export default {
  title: 'Subscription',
  decorators: withStore({notifications: {data: subscriptions}}),
} satisfies StoryFile;

/**
 * slice(-1) gives an array of one, or an empty one when there are no samples, so no Subscription
 * is created with an undefined item.
 */
const show = (hasPushPermission: boolean) => () =>
  subscriptions
    .slice(-1)
    .map(item => (
      <Subscription key={item.mindbox_id} item={item} hasPushPermission={hasPushPermission} />
    ));

export const Regular = show(true);
export const RegularDark = Regular;
export const Inactive = show(false);
export const InactiveDark = Inactive;
