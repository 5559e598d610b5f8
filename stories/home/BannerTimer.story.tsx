/*
 * Renders the timer banner at a fixed height, once with the `gradient` keyword as its color and
 * once with a theme color. The two fixed dates are exactly 24 hours apart.
 */
import {BannerTimer} from 'App/components/banners/BannerTimer';
import {Colors} from 'App/theme/Colors';
import {View} from 'react-native';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'BannerTimer'} satisfies StoryFile;

const show = (color: string) => () => (
  <View style={{height: 160}}>
    <BannerTimer
      title="До нового года"
      date="2024-11-25 14:46:59+05"
      testDate="2024-11-24 14:46:59+05"
      color={color}
      hideImage={noop}
    />
  </View>
);

export const RegularGradient = show('gradient');
export const RegularCustomColor = show(Colors.teal);
