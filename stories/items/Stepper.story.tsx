/*
 * Shows Stepper for the in-cart sample at its default size, at size M and disabled. The factory
 * passes one shared action handler, and a story's props are spread last, so they can replace any
 * default.
 */
import {Stepper} from 'App/components/cart/Stepper';
import type {ComponentProps} from 'react';
import {action} from '../helpers/action';
import {cartSamples, withCart} from '../helpers/cartSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'Stepper', decorators: withCart} satisfies StoryFile;

const updateItemInCart = action('updateItemInCart');

const show = (props: Partial<ComponentProps<typeof Stepper>>) => () => (
  <Stepper item={cartSamples.inCart} updateItemInCart={updateItemInCart} {...props} />
);

export const IsDarkMode = show({});
export const Default = show({});
export const DefaultMedium = show({size: 'M'});
export const Disabled = show({disabled: true});
