import {Inert} from 'App/platform/Inert';
import {useIsFocused} from '@react-navigation/native';
import type {PropsWithChildren} from 'react';

/**
 * Wraps a page of a navigator, and makes it inert while another page covers it. Browsers still
 * display hidden tabs and the page below a story, so the user could press or focus them.
 * `useIsFocused` changes in the same render that covers or uncovers the page.
 */
export const InertWhileCovered = ({children}: PropsWithChildren) => {
  const isFocused = useIsFocused();
  return <Inert isInert={!isFocused}>{children}</Inert>;
};
