/*
 * Shows the advertising label on a coloured square of 200 by 200 in place of a real banner, so
 * that its position and contrast can be seen.
 */
import {AdvertisingBanner} from 'App/components/banners/AdvertisingBanner';
import {Constants} from 'App/config/Constants';
import {View} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'AdvertisingBanner', args: storyStyles.alignItemsCenter} satisfies StoryFile;

export const Regular = () => (
  <View style={[storyStyles.videoBanner, storyStyles.backgroundLightBlue]}>
    <AdvertisingBanner name="Test" erid="12345" url={Constants.domainName} />
  </View>
);
