export type FilterValue = {
  id?: number | string;
  name?: string;
  count?: number;
  /** Without the other filters. */
  total_count?: number;
  selected?: boolean;
  selectable?: boolean;
  option_color?: string;
  is_exclusive?: boolean;
  /** The ends of a range, and what the user chose between them. */
  min?: {value?: number; selected?: number};
  max?: {value?: number; selected?: number};
  selected_by_user?: boolean;
};

/** A ready-made range; -1 stands for an open end. */
export type FilterRange = Pick<FilterValue, 'id' | 'name' | 'count' | 'selectable' | 'selected'> & {
  value?: [number, number];
};

/** One filter of an item list. */
export type CatalogFilter = {
  key: string;
  name?: string;
  /** The kind of control: "Range", "HasOne", "Tree", "Toggle" … */
  class_name?: string;
  /** "toggle", "checkbox", "range", "tree". */
  type?: string;
  data_type?: string;
  values?: FilterValue[];
  parents?: FilterValue[];
  ranges?: FilterRange[];
  priority?: number;
  /** Stands before the name of a toggle. */
  title_icon?: {color?: string; fill?: string};
  attr_tooltip?: string;
  is_auto_slider?: boolean;
};
