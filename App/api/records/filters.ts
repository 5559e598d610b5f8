export type FilterValue = {
  id?: number | string;
  name?: string;
  count?: number;
  /** Number of items without the other filters. */
  total_count?: number;
  selected?: boolean;
  selectable?: boolean;
  option_color?: string;
  is_exclusive?: boolean;
  /**
   * Lower limit of a range (`value`), and the start of the range that the server has applied
   * (`selected`). `max` is the same for the end of the range.
   */
  min?: {value?: number; selected?: number};
  max?: {value?: number; selected?: number};
  selected_by_user?: boolean;
};

/** Suggested range. -1 means that there is no limit. */
export type FilterRange = Pick<FilterValue, 'id' | 'name' | 'count' | 'selectable' | 'selected'> & {
  value?: [number, number];
};

/** Filter of an item list. */
export type CatalogFilter = {
  key: string;
  name?: string;
  /** Kind of form control, such as "Range", "HasOne", "Tree" or "Toggle". */
  class_name?: string;
  /** "toggle", "checkbox", "range" or "tree". */
  type?: string;
  data_type?: string;
  values?: FilterValue[];
  parents?: FilterValue[];
  ranges?: FilterRange[];
  priority?: number;
  /** Icon before the name of a toggle. */
  title_icon?: {color?: string; fill?: string};
  attr_tooltip?: string;
  is_auto_slider?: boolean;
};
