import {useIsFocused} from '@react-navigation/native';
import {useState} from 'react';
import type {useFreezeWhileCovered as useNativeLaidOut} from './freezeWhileCovered';

/**
 * A browser doesn't lay out a page that another covers: if a list got other rows there, the buyer would lose his place.
 * `useIsFocused` tells of the covering page at once, `useIsScreenFocused` only after that was drawn.
 */
export const useFreezeWhileCovered: typeof useNativeLaidOut = rows => {
  const isCovered = !useIsFocused();
  const [laidOut, setLaidOut] = useState(rows);
  if (!isCovered && laidOut !== rows) {
    setLaidOut(rows);
  }
  return isCovered ? laidOut : rows;
};
