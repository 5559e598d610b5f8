/*
 * Shows the main screen's header over a fixed-height box, with the scroll position set to 0 and
 * the city taken from the mock store.
 */
import {MainHeader} from 'App/screens/main/MainHeader';
import {Animated, View} from 'react-native';
import {homePage} from '../helpers/homeSamples';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'MainHeader',
  decorators: withStore({location: {selectedCity: {id: 1, name: 'Санкт-Петербург'}}}),
} satisfies StoryFile;

const show = (data: object) => () => (
  <View style={{height: 200}}>
    <MainHeader scrollY={new Animated.Value(0)} insetTop={0} data={data} />
  </View>
);

export const Regular = show({});
/**
 * Falls back to the same empty data as Regular if the sample page has no first block.
 */
export const RegularWithBanner = show(homePage[0]?.data ?? {});
