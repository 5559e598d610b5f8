import type {BlockProps, BlockRecord} from 'App/api/records/block';

type Values = Record<string, unknown>;

/**
 * Overrides the props of a template. Styles are merged, so that the template's other styles stay.
 */
const mergeProps = (props: BlockProps | undefined, given: BlockProps): BlockProps => ({
  ...props,
  ...given,
  ...(given.blockStyle && {blockStyle: {...props?.blockStyle, ...given.blockStyle}}),
  ...(given.blockStyleDark && {
    blockStyleDark: {...props?.blockStyleDark, ...given.blockStyleDark},
  }),
});

/**
 * Fills the children of a template. `values` contains the values of each child under the child's
 * id. If a child is repeated for each entry of a list, returns only the copies of this child.
 */
const fillChildren = (children: BlockRecord[], values: Values): BlockRecord[] => {
  const valuesOf = ({id}: BlockRecord) =>
    id === undefined || id === 'props' ? undefined : values[id];
  for (const child of children) {
    const rows = valuesOf(child);
    if (child.isMultiply && Array.isArray(rows)) {
      return rows.map(row => setBlockComponent(child, row));
    }
  }
  return children.map(child => setBlockComponent(child, valuesOf(child) as Values | undefined));
};

/**
 * Fills a template with the values of one row. If the block has no children, the values are its
 * props. Otherwise, they contain the values of each child under the child's id, and the block's own
 * props under "props".
 */
export const setBlockComponent = (template: BlockRecord, values?: Values | null): BlockRecord => {
  const {props} = template;
  const children = props?.components;
  if (!values) {
    return template;
  }
  if (!children) {
    return {...template, props: {...props, ...values}};
  }
  const ownProps = mergeProps(props, (values.props ?? {}) as BlockProps);
  return {...template, props: {...ownProps, components: fillChildren(children, values)}};
};
