import type {Item} from 'App/api/records/item';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {RootState} from 'App/store/rootReducer';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useState} from 'react';

/** The items that the buyer marks, once he has begun to: those that the list still has. */
export const useWishSelection = (selectHasItem: (state: RootState, item: Item) => boolean) => {
  const [everMarked, setMarked] = useState<readonly Item[]>();
  const marked = useAppSelector(
    state => everMarked?.filter(item => selectHasItem(state, item)),
    isEqual,
  );
  const isMarked = ({id}: Item) => !!marked?.some(item => item.id === id);
  return {
    isOn: !!marked,
    marked: marked ?? [],
    begin: (...items: Item[]) => setMarked(known => known ?? items),
    end: () => setMarked(undefined),
    /** For the list's cards. */
    selection: marked && {
      isSelected: isMarked,
      toggle: (item: Item) =>
        setMarked(isMarked(item) ? marked.filter(({id}) => id !== item.id) : [...marked, item]),
    },
  };
};
