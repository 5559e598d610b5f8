import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {createContext, type PropsWithChildren, useContext, useState} from 'react';
import {shallowEqual} from 'react-redux';

/** Where a press comes from, as reports and lists of statuses name it. */
type PressOrigin = {
  route?: ActiveRoute;
  /** The list under which the statuses of its items are kept: the screen's, unless a list has its own. */
  listId?: string;
  /** What chose the items of a recommendation, and the number of that choice. */
  algo?: string;
  rsId?: string;
  /** The wish list on screen, and which of the user's own lists in it. */
  wishList?: {collectionId?: number};
};

const PressOriginContext = createContext<PressOrigin>({});

/** A screen gives its route by itself; a list adds what it knows better, for all that stands in it. */
export const PressOriginProvider = ({children, ...own}: PropsWithChildren<PressOrigin>) => {
  const outer = useContext(PressOriginContext);
  const origin = {...outer, ...own};
  const [known, setKnown] = useState(origin);
  // An equal one in its place would draw all goods around anew with each change of their page.
  if (!shallowEqual(known, origin)) {
    setKnown(origin);
  }
  return <PressOriginContext value={known}>{children}</PressOriginContext>;
};

export const usePressOrigin = () => useContext(PressOriginContext);
