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
  const marked = useAppSelector(
    state => allMarked?.filter(item => selectHasItem(state, item)),
    isEqual,
  );
  const isMarked = ({id}: Item) => !!marked?.some(item => item.id === id);
  return {
    isOn: !!marked,
    marked: marked ?? [],
    begin: (...items: Item[]) => setMarked(current => current ?? items),
    end: () => setMarked(undefined),
    /** Passed to the cards of the list. */
    selection: marked && {
      isSelected: isMarked,
      toggle: (item: Item) =>
        setMarked(isMarked(item) ? marked.filter(({id}) => id !== item.id) : [...marked, item]),
    },
  };
};
