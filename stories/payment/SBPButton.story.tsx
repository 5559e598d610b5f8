/*
 * Renders SBPButton on two backgrounds. The colour is fixed when show is called, so the dark story
 * needs its own call, not an alias.
 */
import {SBPButton} from 'App/components/payment/payButtonContent';
import {Colors} from 'App/theme/Colors';
import {View} from 'react-native';
import type {StoryFile} from '../helpers/story';

export default {title: 'SBPButton'} satisfies StoryFile;

const show = (backgroundColor: string) => () => (
  <View style={{height: 48, backgroundColor}}>
    <SBPButton />
  </View>
);

export const Regular = show(Colors.darkPurple);
export const RegularDark = show(Colors.skyYellow);
