import type {CatalogFilter} from 'App/api/records/filters';

/** What every control of one filter is given. */
export type FilterControlProps = {
  filter: CatalogFilter;
  /** Ids of values, two ends of a range, or `true` for a toggle. */
  chosen: unknown;
  /** Gets what is chosen now; nothing, or an empty list, takes the filter off. */
  onChange: (chosen: unknown) => void;
  /** Something is being typed or dragged, which counts once the field is left or the thumb released. */
  onDraft?: (isDraft: boolean) => void;
  /** Opens all values of the filter. */
  onPressAll: () => void;
};
