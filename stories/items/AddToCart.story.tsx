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

const pair = (props: Props) =>
  [false, true].map(isDarkMode => () => (
    <AddToCart
      item={cartSamples.inCart}
      position={1}
      style={storyStyles.flexZero}
      isDarkMode={isDarkMode}
      {...props}
    />
  ));

const card: Props = {isCard: true, widthRules: true, calculatorStyle: storyStyles.flex};
const {outside, withRule} = cartSamples;

export const [Regular, RegularDark] = pair({});
export const [WithButton, WithButtonDark] = pair({item: outside, widthRules: true});
export const [RegularCard, RegularCardDark] = pair(card);
export const [CardWithButton, CardWithButtonDark] = pair({...card, item: outside});
export const [CardWithRules, CardWithRulesDark] = pair({...card, item: withRule});
