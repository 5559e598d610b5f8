/*
 * Shows AddToCart in its plain and card forms over shared cart samples. One factory supplies
 * default props, and each story lists what it changes. A Dark export is the same function as its
 * light twin, so a different look can only come from outside the story.
 */
import {AddToCart} from 'App/components/cart/AddToCart';
import type {ComponentProps} from 'react';
import {cartSamples, withCart} from '../helpers/cartSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'AddToCart',
  args: storyStyles.centerView,
  decorators: withCart,
} satisfies StoryFile;

type Props = Partial<ComponentProps<typeof AddToCart>>;

/**
 * props is spread last, so an item given by a story replaces the in-cart default.
 */
const show = (props: Props) => () => (
  <AddToCart item={cartSamples.inCart} position={1} style={storyStyles.flexZero} {...props} />
);

const card: Props = {isCard: true, widthRules: true, calculatorStyle: storyStyles.flex};
const {outside, withRule} = cartSamples;

export const Regular = show({});
export const RegularDark = Regular;
export const WithButton = show({item: outside, widthRules: true});
export const WithButtonDark = WithButton;
export const RegularCard = show(card);
export const RegularCardDark = RegularCard;
export const CardWithButton = show({...card, item: outside});
export const CardWithButtonDark = CardWithButton;
export const CardWithRules = show({...card, item: withRule});
export const CardWithRulesDark = CardWithRules;
