import type {Item} from 'App/api/records/item';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {RootState} from 'App/store/rootReducer';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useState} from 'react';

/**
 * Lets the user select items of the list. Items that the list no longer contains are deselected.
 */
export const useWishSelection = (selectHasItem: (state: RootState, item: Item) => boolean) => {
  /** Undefined unless the user is selecting items. */
  const [allMarked, setMarked] = useState<readonly Item[]>();
  const remaining = useAppSelector(
    state => allMarked?.filter(item => selectHasItem(state, item)),
    isEqual,
  );
  const isOn = !!remaining;
  const marked = remaining ?? [];
  const isMarked = ({id}: Item) => marked.some(item => item.id === id);
  const toggle = (item: Item) => {
    const others = marked.filter(({id}) => id !== item.id);
    setMarked(isMarked(item) ? others : [...marked, item]);
  };
  return {
    isOn,
    marked,
    begin: (...items: Item[]) => setMarked(current => current ?? items),
    end: () => setMarked(undefined),
    /** Passed to the cards of the list. */
    selection: isOn ? {isSelected: isMarked, toggle} : undefined,
  };
};
