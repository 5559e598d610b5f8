/*
 * Renders the row of pickup filters from chips in several states: selected, disabled, with a short
 * label, and plain. Presses only reach `action`, so no chip toggles.
 */
import {DeliveryFilters} from 'App/components/delivery/DeliveryFilters';
import type {PickupFilterItem} from 'App/helpers/delivery/pickupFilters';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'DeliveryFilters'} satisfies StoryFile;

/**
 * `fields` is spread last and overrides the defaults: `{isEnabled: false}` gives a chip that is
 * neither enabled nor selected.
 */
const chip = (
  queryParam: PickupFilterItem['queryParam'],
  value: string,
  label: string,
  fields: Partial<PickupFilterItem> = {},
): PickupFilterItem => ({
  queryParam,
  value,
  label,
  isEnabled: true,
  isSelected: false,
  ...fields,
});

const CHIPS = [
  chip('', '', '', {isSelected: true}),
  chip('freeDelivery', 'freeDelivery', 'Бесплатные', {isSelected: true}),
  chip('fastDelivery', '2024-05-24', 'Быстрая доставка', {shortLabel: 'Быстро'}),
  chip('accessibility', 'unavailable', 'Недоступные', {isEnabled: false}),
  chip('deliveryType', 'tavimart', 'Тавимарт'),
];

export const DeliveryFiltersRegular = () => (
  <DeliveryFilters popularFilters={CHIPS} onPress={action('onPress')} />
);
