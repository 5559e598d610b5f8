import type {CatalogFilter} from 'App/api/records/filters';

export type FilterControlProps = {
  filter: CatalogFilter;
  /** Ids of values, the ends of a range, or `true` for a toggle whose value has no name. */
  chosen: unknown;
  /** Receives the new selection. Undefined or an empty array clears the filter. */
  onChange: (chosen: unknown) => void;
  /**
   * Called with true while the user types or drags. The value applies when they leave the field or
   * release the thumb.
   */
  onDraft?: (isDraft: boolean) => void;
  /** Opens all values of the filter. */
  onPressAll: () => void;
};
