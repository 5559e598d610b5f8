import {memo, type ReactNode} from 'react';
import {shallowEqual} from 'react-redux';

type MemoizedItemProps<Item, ExtraData> = {
  item: Item;
  index: number;
  /**
   * Other values that the item's appearance depends on, such as its neighbours or whether it is the
   * last item.
   */
  extraData: ExtraData;
  /** Pass the same function on each render. A new function renders all items again. */
  renderItem: (item: Item, index: number, extraData: ExtraData) => ReactNode;
};

/**
 * Renders a list item again only if its own props change. Lists would otherwise render all their
 * items on each change.
 */
export const MemoizedItem = memo(
  ({item, index, extraData, renderItem}: MemoizedItemProps<unknown, unknown>) =>
    renderItem(item, index, extraData),
  ({extraData: extraDataBefore, ...before}, {extraData, ...props}) =>
    shallowEqual(before, props) && shallowEqual(extraDataBefore, extraData),
) as <Item, ExtraData>(props: MemoizedItemProps<Item, ExtraData>) => ReactNode;
