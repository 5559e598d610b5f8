import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import type {SheetParams} from 'App/store/sheets';
import {Blocks} from './Blocks';
import {BlockSurroundingsProvider, NestedBlocks} from './NestedBlocks';

export const BlockSheet = ({
  data,
  componentProps,
  indexItem,
  listKey,
  edition,
}: SheetParams['Block']) => (
  <SheetScrollView>
    <BlockSurroundingsProvider
      types={Blocks}
      indexItem={indexItem}
      listKey={listKey}
      edition={edition}
      isInScroll
    >
      <NestedBlocks records={data} givenProps={componentProps} />
    </BlockSurroundingsProvider>
  </SheetScrollView>
);
