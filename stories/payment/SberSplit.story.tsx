/*
 * Renders SberSplitButton without props; its height and background colour are set in the story
 * args.
 */
import {SberSplitButton} from 'App/components/payment/payButtonContent';
import {Colors} from 'App/theme/Colors';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'SberSplit',
  args: {height: 48, backgroundColor: Colors.sberSplit},
} satisfies StoryFile;

export const Regular = () => <SberSplitButton />;
