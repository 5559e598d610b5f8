/*
 * Shows the loader at sizes 20 and 48, with the dark flag off and on. The decorator puts it in a
 * flexible, padded container, so the stories pass only size and mode.
 */
import {Loader} from 'App/components/ui/loading/Loader';
import {View} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'Loader',
  decorators: [
    variant => <View style={[storyStyles.flex, storyStyles.paddingHorizontal]}>{variant()}</View>,
  ],
} satisfies StoryFile;

export const Small = () => <Loader size={20} isDarkMode={false} />;
export const Large = () => <Loader size={48} isDarkMode={false} />;
export const SmallDark = () => <Loader size={20} isDarkMode />;
export const LargeDark = () => <Loader size={48} isDarkMode />;
