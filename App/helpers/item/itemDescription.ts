import type {Item} from 'App/api/records/item';

type DescribedItem = Partial<Pick<Item, 'trademark' | 'country' | 'size' | 'stuff'>>;

/** Returns a description such as "Ромашка; Россия; 20 × 30 см; хлопок." */
export const getDescriptionItem = (item?: DescribedItem | null): string => {
  const {trademark, country, size, stuff} = item ?? {};
  const parts = [trademark?.name, country?.name, size].filter(Boolean);
  return parts.map(part => `${part}; `).join('') + (stuff ? `${stuff}.` : '');
};
