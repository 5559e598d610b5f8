/*
 * Walks Calculator through cart states such as in cart, delivery today, loading, analogues and
 * gift. Each story picks a cart sample and flags and hands them to one factory, under the cart
 * decorators.
 */
import {Calculator} from 'App/components/cart/Calculator';
import type {ComponentProps} from 'react';
import {cartSamples, withCart} from '../helpers/cartSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'Calculator',
  args: storyStyles.marginHorizontal,
  decorators: withCart,
} satisfies StoryFile;

const {inCart, withRule, outside, withDate, today} = cartSamples;

/**
 * props has the component's full type, so a story that omits a required prop fails to compile.
 * buttonType stands before the spread and is only a default that a story may replace.
 */
const show = (props: ComponentProps<typeof Calculator>) => () => (
  <Calculator buttonType="primaryS" {...props} />
);

export const Regular = show({item: inCart});
export const RegularDark = Regular;
export const RegularButton = show({item: withDate, hasButton: true, disabled: true});
export const RegularButtonDark = RegularButton;
export const RegularItem = show({item: withRule, widthRules: true});
export const RegularItemDark = RegularItem;
export const RegularItemDeliveryToday = show({item: today, hasButton: true, disabled: true});
export const Online = show({item: outside, hasButton: true});
export const OnlineWithDate = show({item: withDate, hasButton: true});
export const Loading = show({item: outside, hasButton: true, isLoading: true});
export const Analogues = show({
  item: outside,
  hasButton: true,
  switchToAnalog: true,
});
export const Gift = show({item: outside, isGift: true});
