/*
 * Shows variant pickers filled with pictures, colours and texts, in the modal and as plain groups.
 * Two generated lists give the colour and size options, with states assigned by array index, so
 * one render covers several of them. Picks from every story go to one action handler.
 */
import type {ItemVariant} from 'App/api/records/item';
import {ModalModifiers} from 'App/components/items/variants/ModalModifiers';
import {ModifierGroups} from 'App/components/items/variants/ModifierGroups';
import {action} from '../helpers/action';
import {categoryItems, withItemStatuses} from '../helpers/itemSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'ModalModifiers',
  args: storyStyles.marginHorizontal,
  decorators: withItemStatuses,
} satisfies StoryFile;

/**
 * By index: S is plain, M is selected with 150 in the cart, L does not exist, XL is out of stock,
 * XXL is marked down and the last one is plain. Reordering the names moves these states to other
 * sizes.
 */
const sizes: ItemVariant[] = ['S', 'M', 'L', 'XL', 'XXL', 'Безразмерный'].map((name, index) => ({
  id: index + 1,
  sid: index + 1,
  name,
  href: '/',
  selected: index === 1,
  isExist: index !== 2,
  isInStock: index !== 3,
  isMarkdown: index === 4,
  cartQty: index === 1 ? 150 : undefined,
}));
const colors: ItemVariant[] = ['#FF7200', '#2962FF', '#00C853'].map((color, index) => ({
  id: index + 1,
  name: color,
  color,
  type: 'color',
  href: '/',
  selected: index === 0,
  isExist: index !== 2,
}));

const {withVariants} = categoryItems;
const withSizes = {id: 2, modifier: {title: 'Размер', items: sizes}};
/**
 * Copies the list with one name replaced, keeping that option's id and state: withLongName(2)
 * renames L, which also has isExist false. An index outside 0 to 5 leaves all names as they were.
 */
const withLongName = (longIndex: number) => {
  const items = sizes.map((size, index) =>
    index === longIndex
      ? {...size, name: '98 см, с очень длинным именем на всю строку и дальше'}
      : size,
  );
  return {id: 2, modifier: {title: 'Размер', items}};
};
const choose = action('Variant chosen');

export const Pictures = () => (
  <ModalModifiers item={withVariants} isSmall onItemSelected={choose} />
);
export const Colors = () => (
  <ModalModifiers
    item={{id: 1, modifier: {title: 'Цвет', type: 'color', items: colors}}}
    onItemSelected={choose}
  />
);
export const Texts = () => (
  <ModalModifiers item={withSizes} title="Размер" onItemSelected={choose} />
);
export const TextsDark = Texts;
/** The long name takes up the whole first line. */
export const LongFirst = () => <ModalModifiers item={withLongName(0)} onItemSelected={choose} />;
/** The long name starts a new line. */
export const LongInMiddle = () => <ModalModifiers item={withLongName(2)} onItemSelected={choose} />;
export const Groups = () => (
  <ModifierGroups
    itemId={2}
    groups={[
      {title: 'Цвет', items: colors},
      {title: 'Размер', items: sizes, sizesTableUrl: '/sizes/'},
    ]}
    onItemSelected={choose}
    onPressSizeTableLink={choose}
  />
);
export const GroupsDark = Groups;
