/*
 * Shows the spacer of the navigation bar with its default props.
 */
import {NavBarSpacer} from 'App/components/ui/layout/NavBarSpacer';
import type {StoryFile} from '../helpers/story';

export default {title: 'CustomNavBar'} satisfies StoryFile;

export const Regular = () => <NavBarSpacer />;
