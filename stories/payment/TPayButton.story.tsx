/*
 * Renders TPayButton without props; its height and background colour are set in the story args.
 */
import {TPayButton} from 'App/components/payment/payButtonContent';
import {Colors} from 'App/theme/Colors';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'TPayButton',
  args: {height: 48, backgroundColor: Colors.tinkoff},
} satisfies StoryFile;

export const Regular = () => <TPayButton />;
