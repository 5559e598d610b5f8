import type {BlockRecord} from 'App/api/records/block';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {type Fields, toRecords} from 'App/helpers/server/coerce';
import {omitBy} from 'es-toolkit/object/omitBy';
import {createContext, type FunctionComponent, type PropsWithChildren, useContext} from 'react';
import {type BlockType, findBlockType} from './blockTypes';

export type BlockTypes = Readonly<Record<string, BlockType<never>>>;

/** Context that all blocks of a page can read, however deep they are nested. */
type BlockSurroundings = {
  types: BlockTypes;
  /** Key of the server-driven list around the block. */
  listKey?: string;
  /** Position of the block's row in the list. */
  indexItem?: number;
  /**
   * Version of the rows that `indexItem` refers to. If newer rows have loaded before a deletion
   * ends, the list reloads instead of hiding the wrong row.
   */
  edition?: number;
  /** Key of the row. Resets the state of a component that the list reuses for another row. */
  rowKey?: string;
  /** Horizontal margin of the page around its blocks. */
  margin?: number;
  /** Set if a parent already scrolls, so that a `List` doesn't scroll itself. */
  isInScroll?: boolean;
  /** Adds props to a block, such as a field's value. Props from the server take precedence. */
  getHostProps?: (record: BlockRecord) => object | undefined;
};

const BlockContext = createContext<BlockSurroundings>({types: {}});

export const useBlockContext = () => useContext(BlockContext);

export const BlockContextProvider = ({
  children,
  ...values
}: PropsWithChildren<Partial<BlockSurroundings>>) => {
  const outer = useContext(BlockContext);
  return <BlockContext value={{...outer, ...values}}>{children}</BlockContext>;
};

/**
 * Props from the parent block. `defaultProps` apply where the server has sent nothing, `givenProps`
 * override what it has sent.
 */
type GivenProps = {defaultProps?: object; givenProps?: object};

const isMissing = (value: unknown) => value == null;

/**
 * Block of a server-driven page. Renders nothing if the block is hidden, its type is unknown or a
 * required field is missing.
 */
export const Block = ({record, defaultProps, givenProps}: GivenProps & {record: BlockRecord}) => {
  const {types, getHostProps, rowKey} = useContext(BlockContext);
  const {component, id} = record;
  const props: Fields = {
    id,
    ...defaultProps,
    ...getHostProps?.(record),
    ...omitBy(record.props ?? {}, isMissing),
    ...givenProps,
  };
  const type = findBlockType(types, component, props);
  if (!type || props.isHidden) {
    return null;
  }
  const View = type.View as FunctionComponent<Fields>;
  // The key resets a component with state when a list reuses it for another row.
  const key = type.isStateless ? undefined : rowKey;
  return (
    <ErrorBoundary name={`Block ${component}`} data={record}>
      <View key={key} {...props} />
    </ErrorBoundary>
  );
};

type NestedBlocksProps = GivenProps & {
  /** Array of blocks. Some servers send an object with the blocks as values, or nothing. */
  records?: unknown;
};

export const toBlocks = (records: unknown): BlockRecord[] =>
  toRecords(Array.isArray(records) ? records : Object.values(records ?? {})) ?? [];

/**
 * Returns only blocks that can be rendered. In a carousel, the others would leave an empty page.
 */
export const useRenderableBlocks = (records: unknown) => {
  const {types} = useContext(BlockContext);
  return toBlocks(records).filter(({component, id, props}) =>
    findBlockType(types, component, {id, ...props}),
  );
};

export const NestedBlocks = ({records, ...given}: NestedBlocksProps) =>
  toBlocks(records).map((record, index) => (
    <Block key={record.id ?? index} record={record} {...given} />
  ));
