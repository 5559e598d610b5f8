/*
 * Shows the retry button in its plain form, with a pickup code, on a VPN connection and when login
 * is needed. The code arrives through context and the connection type through the store, while the
 * other cases use props.
 */
import {PickupCodeContext, RetryButton} from 'App/components/ui/empty/RetryButton';
import {iosAction} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import {pickupCode} from '../helpers/pickupCode';
import type {StoryFile} from '../helpers/story';

export default {title: 'RetryButton'} satisfies StoryFile;

const onPress = iosAction('RetryButton action');

export const Regular = () => <RetryButton isDarkMode={false} onPress={onPress} />;
export const RegularDark = () => <RetryButton isDarkMode onPress={onPress} />;
export const WithQr = () => (
  <PickupCodeContext value={pickupCode}>
    <RetryButton onPress={onPress} />
  </PickupCodeContext>
);
export const Vpn = () => (
  <MockStore state={{stuff: {connectionType: 'vpn'}}}>
    <RetryButton onPress={onPress} />
  </MockStore>
);
/**
 * No onPress is passed here, unlike in the stories above.
 */
export const NeedLogin = () => <RetryButton needLogin />;
export const NeedLoginDark = () => <RetryButton needLogin isDarkMode />;
