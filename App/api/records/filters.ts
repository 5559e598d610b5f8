export type FilterValue = {
  id?: number | string;
  name?: string;
  count?: number;
  /** Number of items if the other filters are ignored. `count` takes them into account. */
  total_count?: number;
  selected?: boolean;
  selectable?: boolean;
  option_color?: string;
  is_exclusive?: boolean;
  /**
   * Start of a range: `value` is the lowest possible one, and `selected` the one that the server has
   * applied. `max` contains the same for the end.
   */
  min?: {value?: number; selected?: number};
  max?: {value?: number; selected?: number};
  selected_by_user?: boolean;
};

/** Suggested range. -1 means that there is no limit. */
export type FilterRange = Pick<FilterValue, 'id' | 'name' | 'count' | 'selectable' | 'selected'> & {
  value?: [number, number];
};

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
