import type {BlockRecord} from 'App/api/records/block';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {type Fields, toRecords} from 'App/helpers/server/coerce';
import {omitBy} from 'es-toolkit/object/omitBy';
import {createContext, type FunctionComponent, type PropsWithChildren, useContext} from 'react';
import {type BlockType, findBlockType} from './blockTypes';

export type BlockTypes = Readonly<Record<string, BlockType<never>>>;

/** What lies around a block, however deep it is nested. */
type BlockSurroundings = {
  types: BlockTypes;
  /** The server list that it stands in, and the position of its row. */
  listKey?: string;
  indexItem?: number;
  /** Of the rows among which it stands: others may come while a sheet about this one is open. */
  edition?: number;
  /** That row, and no other one that may take its place on the screen. */
  rowKey?: string;
  /** How far the page keeps its blocks from its edges. */
  margin?: number;
  /** Something around scrolls already. */
  isInScroll?: boolean;
  /** What the screen adds to the props of a block, such as a form's value. What the server sent wins. */
  getHostProps?: (record: BlockRecord) => object | undefined;
};

const BlockContext = createContext<BlockSurroundings>({types: {}});

export const useBlockContext = () => useContext(BlockContext);

export const BlockContextProvider = ({
  children,
  ...own
}: PropsWithChildren<Partial<BlockSurroundings>>) => {
  const outer = useContext(BlockContext);
  return <BlockContext value={{...outer, ...own}}>{children}</BlockContext>;
};

/** Props from the block around, for what the server left open or over what it sent. */
type GivenProps = {defaultProps?: object; givenProps?: object};

const isMissing = (value: unknown) => value == null;

/** One block of a server. It may hold anything: what can't be drawn takes no room. */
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
  return (
    <ErrorBoundary name={`Block ${component}`} data={record}>
      <View key={type.isRecycled ? undefined : rowKey} {...props} />
    </ErrorBoundary>
  );
};

type NestedBlocksProps = GivenProps & {
  /** A list; a server may also send a record of them, or none. */
  records?: unknown;
};

export const toBlocks = (records: unknown): BlockRecord[] =>
  toRecords(Array.isArray(records) ? records : Object.values(records ?? {})) ?? [];

/** Those that something will be seen of: where each has a place of its own, the others would leave a gap. */
export const useRenderableBlocks = (records: unknown) => {
  const {types} = useContext(BlockContext);
  return toBlocks(records).filter(({component, id, props}) =>
    findBlockType(types, component, {id, ...props}),
  );
};

/** The blocks inside another one. */
export const NestedBlocks = ({records, ...given}: NestedBlocksProps) =>
  toBlocks(records).map((record, index) => (
    <Block key={record.id ?? index} record={record} {...given} />
  ));
