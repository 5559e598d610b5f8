export type FilterValue = {
  id?: number | string;
  name?: string;
  count?: number;
  selected?: boolean;
  selectable?: boolean;
  option_color?: string;
  is_exclusive?: boolean;
  min?: {value?: number};
  max?: {value?: number};
};

/** One filter of an item list. */
export type CatalogFilter = {
  key: string;
  name?: string;
  /** The kind of control: "Range", "HasOne", "Tree", "Toggle" … */
  class_name?: string;
  data_type?: string;
  values?: FilterValue[];
  parents?: FilterValue[];
  priority?: number;
  attr_tooltip?: string;
  is_auto_slider?: boolean;
};
