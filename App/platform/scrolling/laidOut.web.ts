import {useIsFocused} from '@react-navigation/native';
import {useState} from 'react';
import type {useLaidOut as useNativeLaidOut} from './laidOut';

/**
 * A browser doesn't lay out a page that another covers: if a list got other rows there, the buyer would lose his place.
 * `useIsFocused` tells of the covering page at once, `useIsScreenInSight` only after that was drawn.
 */
export const useLaidOut: typeof useNativeLaidOut = rows => {
  const isCovered = !useIsFocused();
  const [laidOut, setLaidOut] = useState(rows);
  if (!isCovered && laidOut !== rows) {
    setLaidOut(rows);
  }
  return isCovered ? laidOut : rows;
};
