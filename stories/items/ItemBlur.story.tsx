/*
 * Shows the ItemBlur cover for one fixture item under two restrictions, in stretched and card
 * layouts. The stories are combinations of three props fed to one factory.
 */
import {ItemBlur} from 'App/components/items/ItemBlur';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {ComponentProps} from 'react';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemBlur'} satisfies StoryFile;

/**
 * The default restriction is adults, so a story names one only for legal entities; show({isCards:
 * true}) is the adult card.
 */
const show = (props: Partial<ComponentProps<typeof ItemBlur>>) => () => (
  <ItemBlur item={Fixtures.item} restriction="adults" {...props} />
);

export const Regular = show({});
export const RegularDark = Regular;
export const RegularLegalEntity = show({restriction: 'legalEntities'});
export const RegularLegalEntityStretched = show({restriction: 'legalEntities', isStretched: true});
export const RegularStretched = show({isStretched: true});
export const RegularCards = show({isCards: true});
export const RegularCardsLegalEntity = show({isCards: true, restriction: 'legalEntities'});
export const RegularCardsStretched = show({isCards: true, isStretched: true});
export const RegularCardsStretchedLegalEntity = show({
  isCards: true,
  isStretched: true,
  restriction: 'legalEntities',
});
