import type {Item} from 'App/api/records/item';
import {useState} from 'react';

/** The items that the buyer marks, once he has begun to. */
export const useWishSelection = () => {
  const [marked, setMarked] = useState<readonly Item[]>();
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
