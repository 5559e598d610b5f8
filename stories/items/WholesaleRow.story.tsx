/*
 * Shows WholesaleRow as a row, a card and a new item row, with the fixture item or one priced by
 * unit.
 */
import {WholesaleRow} from 'App/components/items/WholesaleRow';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {ComponentProps} from 'react';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'WholesaleRow', args: storyStyles.marginHorizontal} satisfies StoryFile;

const show = (props: Partial<ComponentProps<typeof WholesaleRow>>) => () => (
  <WholesaleRow item={Fixtures.item} postfix="₽" {...props} />
);

/**
 * The spread is shallow, so prices and wholesale replace the fixture's objects whole. Both keep 4
 * m2 to one main unit: 222.5 × 4 = 890 and 186.25 × 4 = 745.
 */
const byMetre = {
  ...Fixtures.item,
  prices: {main: 890, ref: 222.5, refUnit: 'м2'},
  wholesale: {prices: {main: 745, ref: 186.25, refUnit: 'м2'}},
};

export const Row = show({});
export const RowWithUnits = show({item: byMetre});
export const Card = show({isCard: true});
export const CardWithGradient = show({isCard: true, withGradient: true});
export const NewRow = show({item: byMetre, isCard: true, isNewItemRow: true});
export const NewRowUnderWholesale = show({
  item: byMetre,
  isCard: true,
  isNewItemRow: true,
  withMainPrice: true,
});
