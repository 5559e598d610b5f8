import type {BlockRecord} from 'App/api/records/block';
import {Blocks} from './Blocks';
import {BlockContextProvider, NestedBlocks} from './NestedBlocks';

type ServerBlocksProps = {
  records?: readonly BlockRecord[];
  /** Adds props to a block, such as a field's value. Props from the server take precedence. */
  getHostProps?: (record: BlockRecord) => object | undefined;
};

export const ServerBlocks = ({records, getHostProps}: ServerBlocksProps) => (
  <BlockContextProvider types={Blocks} getHostProps={getHostProps}>
    <NestedBlocks records={records} />
  </BlockContextProvider>
);
