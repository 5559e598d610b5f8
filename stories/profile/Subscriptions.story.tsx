/*
 * Shows the Subscriptions list; the four exports are one function, set apart by the decorator.
 */
import {Subscriptions} from 'App/components/profile/Subscriptions';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {subscriptions} from '../helpers/subscriptionSamples';

/**
 * The story name decides the permission: RegularWithPushPermission gives true, RegularDark false.
 * Renaming an export can therefore change its state.
 */
export default {
  title: 'Subscriptions',
  decorators: withStore(({name}) => ({
    user: {hasPushPermission: name.includes('Permission')},
    notifications: {data: subscriptions},
  })),
} satisfies StoryFile;

export const Regular = () => <Subscriptions subscriptions={subscriptions} />;
export const RegularDark = Regular;
export const RegularWithPushPermission = Regular;
export const DarkWithPushPermission = Regular;
