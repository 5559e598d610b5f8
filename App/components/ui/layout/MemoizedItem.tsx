import {memo, type ReactNode} from 'react';
import {shallowEqual} from 'react-redux';

type MemoizedItemProps<Item, Place> = {
  item: Item;
  index: number;
  /** What else the item's look depends on: its neighbours, whether it is the last one. */
  place: Place;
  /** Always the same function, unless all items are to be drawn anew. */
  renderItem: (item: Item, index: number, place: Place) => ReactNode;
};

/** Lists draw all they have with each change. Here an item is drawn anew only when it is itself concerned. */
export const MemoizedItem = memo(
  ({item, index, place, renderItem}: MemoizedItemProps<unknown, unknown>) =>
    renderItem(item, index, place),
  ({place: placeBefore, ...before}, {place, ...props}) =>
    shallowEqual(before, props) && shallowEqual(placeBefore, place),
) as <Item, Place>(props: MemoizedItemProps<Item, Place>) => ReactNode;
