/*
 * Shows the menu at a fixed position, 100 from the top and 50 from the left. `visible` is constant
 * and both handlers are no-ops, so nothing here closes it.
 */
import {CustomMenu} from 'App/components/ui/html/CustomMenu';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'CustomMenu', args: storyStyles.paddingSmall} satisfies StoryFile;

export const Regular = () => (
  <CustomMenu visible position={{top: 100, left: 50}} onPress={noop} onModalHide={noop} />
);
