/*
 * Shows the row used on the item page, and other rows that go with it: services, hypermarket and
 * links. The plain variants come from `show`, while the others render their own components under
 * the same item page decorator.
 */
import {Copy} from 'App/components/icons/actions';
import {HyperBlock} from 'App/screens/item/HyperBlock';
import {ItemViewRow} from 'App/screens/item/ItemViewRow';
import {LinkRow} from 'App/screens/item/LinkRow';
import {ServicesButton} from 'App/screens/item/ServicesButton';
import {Colors} from 'App/theme/Colors';
import type {ComponentProps} from 'react';
import {links, pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemViewRow', decorators: withItemPage} satisfies StoryFile;

/**
 * The title precedes the spread, so a story could replace it.
 */
const show = (props: Partial<ComponentProps<typeof ItemViewRow>>) => () => (
  <ItemViewRow title="Тестовая информация тестовая информация" {...props} />
);

export const Regular = show({useArrow: true, isBold: true});
export const RegularDark = Regular;
export const WithoutArrow = show({isBold: true});
export const WithIcon = show({icon: <Copy color={Colors.taviBlue} />});
export const Disabled = show({disabled: true});
export const Services = () => <ServicesButton item={pageItem} />;
export const ServicesDark = Services;
export const Hypermarket = () => <HyperBlock />;
/**
 * Returns an array without a wrapper. The address serves as the key, so the sample links need
 * distinct ones.
 */
export const Link = () => links.map(link => <LinkRow key={link.url} link={link} />);
export const LinkDark = Link;
