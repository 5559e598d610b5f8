import {Inert} from 'App/platform/Inert';
import {useIsFocused} from '@react-navigation/native';
import type {PropsWithChildren} from 'react';

/**
 * Makes a page inert while another page covers it, or while another tab is open. Browsers still
 * display some of these pages, so the user could press or focus them. Uses `useIsFocused`, because
 * it changes in the same render that covers or uncovers the page.
 */
export const InertWhileCovered = ({children}: PropsWithChildren) => {
  const isFocused = useIsFocused();
  return <Inert isInert={!isFocused}>{children}</Inert>;
};
