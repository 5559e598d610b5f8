import {useIsFocused} from '@react-navigation/native';
import {useState} from 'react';
import type {useLaidOut as useNativeLaidOut} from './laidOut';

/**
 * A browser doesn't lay out what another page covers: with other rows there a list would lose its buyer's place. The
 * navigator tells of the cover at once, `useIsScreenInSight` only after it was drawn.
 */
export const useLaidOut: typeof useNativeLaidOut = rows => {
  const isCovered = !useIsFocused();
  const [laidOut, setLaidOut] = useState(rows);
  if (!isCovered && laidOut !== rows) {
    setLaidOut(rows);
  }
  return isCovered ? laidOut : rows;
};
