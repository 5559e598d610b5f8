/*
 * Renders SberPayButton without props; its height and green background are set in the story args.
 */
import {SberPayButton} from 'App/components/payment/payButtonContent';
import {Colors} from 'App/theme/Colors';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'SberPayButton',
  args: {height: 48, backgroundColor: Colors.sberGreen},
} satisfies StoryFile;

export const Regular = () => <SberPayButton />;
