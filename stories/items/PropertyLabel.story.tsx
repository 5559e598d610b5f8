/*
 * Shows one sale PropertyLabel; the dark story is the same function under another name.
 */
import {PropertyLabel} from 'App/components/items/PropertyLabel';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'PropertyLabel', args: storyStyles.marginLeft} satisfies StoryFile;

export const Sale = () => <PropertyLabel title="-4%" color="#64a0eb" />;
export const SaleDark = Sale;
