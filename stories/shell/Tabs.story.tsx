/*
 * Shows the four tab bar icons in their active and inactive colours, on the default background and
 * on a black one. The dark variants wrap the same icons in a black view. The decorator puts a cart
 * with 12 items into the store, which gives the cart icon a count.
 */
import {
  TabCartIcon,
  TabCatalogIcon,
  TabMainIcon,
  TabProfileIcon,
} from 'App/navigation/tabBar/tabIcons';
import {Colors} from 'App/theme/Colors';
import {CenterView} from '../helpers/CenterView';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'Tabs',
  args: storyStyles.row,
  decorators: withStore({cart: {info: {totalItemsCount: 12}}}),
} satisfies StoryFile;

const renderTabs = (color: string) => (
  <>
    <TabMainIcon color={color} />
    <TabCatalogIcon color={color} />
    <TabCartIcon color={color} />
    <TabProfileIcon color={color} />
  </>
);
/**
 * The icons sit inside this view, so it needs the `row` style itself, although `args` has it too.
 */
const renderDarkTabs = (color: string) => (
  <CenterView style={[storyStyles.backgroundBlack, storyStyles.row]}>
    {renderTabs(color)}
  </CenterView>
);

export const InactiveTabs = () => renderTabs(Colors.grey24);
export const ActiveTabs = () => renderTabs(Colors.grey100);
export const DarkInactiveTabs = () => renderDarkTabs(Colors.grey38);
export const DarkActiveTabs = () => renderDarkTabs(Colors.white);
