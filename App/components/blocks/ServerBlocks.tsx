import type {BlockRecord} from 'App/api/records/block';
import {Blocks} from './Blocks';
import {BlockContextProvider, NestedBlocks} from './NestedBlocks';

type ServerBlocksProps = {
  records?: readonly BlockRecord[];
  /** What the screen adds to the props of a block, such as a form's value. What the server sent wins. */
  getHostProps?: (record: BlockRecord) => object | undefined;
};

/** Blocks that a server composed, one below the other. */
export const ServerBlocks = ({records, getHostProps}: ServerBlocksProps) => (
  <BlockContextProvider types={Blocks} getHostProps={getHostProps}>
    <NestedBlocks records={records} />
  </BlockContextProvider>
);
