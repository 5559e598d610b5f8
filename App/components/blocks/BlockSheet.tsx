import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import type {SheetParams} from 'App/store/sheets';
import {Blocks} from './Blocks';
import {BlockContextProvider, NestedBlocks} from './NestedBlocks';

export const BlockSheet = ({
  data,
  componentProps,
  indexItem,
  listKey,
  edition,
}: SheetParams['Block']) => (
  <SheetScrollView>
    <BlockContextProvider
      types={Blocks}
      indexItem={indexItem}
      listKey={listKey}
      edition={edition}
      isInScroll
    >
      <NestedBlocks records={data} givenProps={componentProps} />
    </BlockContextProvider>
  </SheetScrollView>
);
