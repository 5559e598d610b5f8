import {memo, type ReactNode} from 'react';
import {shallowEqual} from 'react-redux';

type MemoizedItemProps<Item, Place> = {
  item: Item;
  index: number;
  /**
   * Other values that the item's appearance depends on, such as its neighbours or whether it is the
   * last item.
   */
  place: Place;
  /** Pass the same function on each render. A new function renders all items again. */
  renderItem: (item: Item, index: number, place: Place) => ReactNode;
};

/**
 * Renders a list item again only if its own props change. Without it, lists render all their items
 * on each change.
 */
export const MemoizedItem = memo(
  ({item, index, place, renderItem}: MemoizedItemProps<unknown, unknown>) =>
    renderItem(item, index, place),
  ({place: placeBefore, ...before}, {place, ...props}) =>
    shallowEqual(before, props) && shallowEqual(placeBefore, place),
) as <Item, Place>(props: MemoizedItemProps<Item, Place>) => ReactNode;
