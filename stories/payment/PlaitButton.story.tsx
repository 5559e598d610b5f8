/*
 * Renders PlaitButton without props; the height and purple background are given in the story args
 * instead.
 */
import {PlaitButton} from 'App/components/payment/payButtonContent';
import {Colors} from 'App/theme/Colors';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'PlaitButton',
  args: {height: 48, backgroundColor: Colors.plaitPurple},
} satisfies StoryFile;

export const Regular = () => <PlaitButton />;
export const RegularDark = Regular;
