import {useIsFocused} from '@react-navigation/native';
import {useState} from 'react';
import type {useFreezeWhileCovered as useNativeFreeze} from './freezeWhileCovered';

/**
 * Keeps the old rows while another page covers the list. Browsers don't lay out a covered page, so
 * the list would lose its scroll position. `useIsScreenFocused` would be too late, because it
 * changes after the other page has been rendered.
 */
export const useFreezeWhileCovered: typeof useNativeFreeze = rows => {
  const isCovered = !useIsFocused();
  const [laidOut, setLaidOut] = useState(rows);
  if (!isCovered && laidOut !== rows) {
    setLaidOut(rows);
  }
  return isCovered ? laidOut : rows;
};
