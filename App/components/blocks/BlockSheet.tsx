import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import type {SheetParams} from 'App/store/sheets';
import {Blocks} from './Blocks';
import {BlockContextProvider, NestedBlocks} from './NestedBlocks';

/**
 * Content of a sheet with server-driven blocks. Their actions apply to the list row that has opened
 * the sheet, if any.
 */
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
