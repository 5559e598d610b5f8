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

  const valuesOf = ({id}: BlockRecord) =>
    id !== undefined && id !== 'props' ? (values[id] as Values | undefined) : undefined;
  // If a child is repeated for each entry of a list, the block shows only this child.
  const repeated = children.find(child => child.isMultiply && Array.isArray(valuesOf(child)));
  const components = repeated
    ? (valuesOf(repeated) as unknown as Values[]).map(row => setBlockComponent(repeated, row))
    : children.map(child => setBlockComponent(child, valuesOf(child)));
  return {
    ...template,
    props: {...mergeProps(props, (values.props ?? {}) as BlockProps), components},
  };
};
