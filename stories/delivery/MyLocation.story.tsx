/*
 * Renders the location button for two page types, one of them with addresses. Both stories spread
 * the same callbacks, so a press and an error are reported under separate labels.
 */
import {MyLocation} from 'App/components/delivery/MyLocation';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'MyLocation', args: storyStyles.alignItemsCenter} satisfies StoryFile;

const callbacks = {onPress: action('onPress'), onError: action('onError')};

export const Regular = () => <MyLocation {...callbacks} pageType="deliveries_map_screen" />;
export const WithAddresses = () => (
  <MyLocation {...callbacks} withAddresses pageType="map_address" />
);
export const RegularDark = Regular;
export const WithAddressesDark = WithAddresses;
