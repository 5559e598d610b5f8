/*
 * Shows ModifierItemView as picture, colour and text, each story laying out one look in all the
 * listed states side by side. The factory merges the look with every state in turn, so a new state
 * appears in every story.
 */
import type {ItemVariant} from 'App/api/records/item';
import {ModifierItemView} from 'App/components/items/variants/ModifierItemView';
import {View} from 'react-native';
import {action} from '../helpers/action';
import {categoryItems, withItemStatuses} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'ModifierItemView',
  args: storyStyles.paddingMedium,
  decorators: withItemStatuses,
} satisfies StoryFile;

const soldOut = {isInStock: false};
const missing = {isInStock: false, isExist: false};

/**
 * Each entry must differ from the rest, because its JSON text serves as the React key; two equal
 * entries would clash.
 */
const STATES: Partial<ItemVariant>[] = [
  {},
  {selected: true, cartQty: 1},
  {selected: true, ...soldOut},
  {...missing, cartQty: 100},
  {isMarkdown: true},
  {isMarkdown: true, selected: true, cartQty: 99},
  {isMarkdown: true, ...soldOut},
  {isMarkdown: true, ...missing},
];

/**
 * state is spread last and wins over look. For the text look, the third state gives name Чёрный,
 * type text, selected true and isInStock false.
 */
const show = (look: Partial<ItemVariant>) => () => (
  <View style={{flexDirection: 'row', flexWrap: 'wrap', gap: 8}}>
    {STATES.map((state, index) => (
      <ModifierItemView
        key={JSON.stringify(state)}
        variant={{name: 'Чёрный', ...look, ...state}}
        index={index}
        size={48}
        isSelected={state.selected}
        onPress={action('onPress')}
      />
    ))}
  </View>
);

export const Image = show({type: 'image', imageUrl: categoryItems.withVariants.img});
export const ImageDark = Image;
export const Color = show({type: 'color', color: '#FB3A2F'});
export const ColorDark = Color;
export const Text = show({type: 'text'});
export const TextDark = Text;
