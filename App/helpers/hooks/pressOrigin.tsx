import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {createContext, type PropsWithChildren, useContext, useState} from 'react';
import {shallowEqual} from 'react-redux';

/**
 * Place in the app where the user presses something. Used for analytics, and to find the statuses of
 * a list's items.
 */
type PressOrigin = {
  route?: ActiveRoute;
  /**
   * Key of the list under which the statuses of its items are stored. A list without its own key
   * uses that of the screen.
   */
  listId?: string;
  /** Algorithm that selected the recommended items. */
  algo?: string;
  /** Id of the block with the recommended items. */
  rsId?: string;
  /**
   * Set if a press on a heart must not reload the favourites. For example, removed items stay
   * visible in the favourites themselves. `collectionId` is the open collection.
   */
  wishList?: {collectionId?: number};
};

const PressOriginContext = createContext<PressOrigin>({});

/**
 * Sets the `PressOrigin` of its content. Each screen sets its route automatically, and a list can
 * add more precise values.
 */
export const PressOriginProvider = ({children, ...values}: PropsWithChildren<PressOrigin>) => {
  const outer = useContext(PressOriginContext);
  const origin = {...outer, ...values};
  const [stableOrigin, setStableOrigin] = useState(origin);
  // Keep the same object while its values are equal. Otherwise, all items on a page would re-render
  // with every change of the page.
  if (!shallowEqual(stableOrigin, origin)) {
    setStableOrigin(origin);
  }
  return <PressOriginContext value={stableOrigin}>{children}</PressOriginContext>;
};

export const usePressOrigin = () => useContext(PressOriginContext);
