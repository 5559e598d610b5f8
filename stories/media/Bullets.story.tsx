/*
 * Shows the carousel bullets at several page counts and positions, with each named export
 * rendering one fixed state. The default export passes a black background as its args, so the
 * opaque variant brings its own white padded wrapper to stand on a light surface.
 */
import {Bullets} from 'App/components/ui/carousel/Bullets';
import {View} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Bullets', args: storyStyles.backgroundBlack} satisfies StoryFile;

export const Bullets4 = () => <Bullets currentPage={0} maxPage={4} />;
export const Bullets7Items = () => <Bullets currentPage={0} maxPage={7} />;
export const BulletsCurrentPage67Items = () => <Bullets currentPage={6} maxPage={7} />;
export const BulletsCurrentPage610Items = () => <Bullets currentPage={6} maxPage={10} />;
export const BulletsCurrentPage1010Items = () => <Bullets currentPage={6} maxPage={10} />;
export const BulletsCurrentPage1010ItemsOpaque = () => (
  <View style={[storyStyles.backgroundWhite, storyStyles.paddingMedium]}>
    <Bullets currentPage={6} maxPage={10} dotType="opaque" />
  </View>
);
