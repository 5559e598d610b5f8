/*
 * Shows the person type block with type 1. The type is a constant, so a press runs the action
 * without changing it.
 */
import {PersonTypeBlock} from 'App/screens/order/steps/PersonTypeBlock';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'PersonTypeBlock', args: storyStyles.marginHorizontal} satisfies StoryFile;

export const Regular = () => (
  <PersonTypeBlock personType={1} onPress={iosAction('update order data')} />
);
export const RegularDark = Regular;
