import {Inert} from 'App/platform/Inert';
import {useIsFocused} from '@react-navigation/native';
import type {PropsWithChildren} from 'react';

/**
 * Stands around a page of a navigator. Tabs that aren't in sight stay displayed in browsers, and so does what lies below
 * stories: neither the keyboard nor a press may come there. The navigator says so in the same drawing that covers the
 * page, or uncovers it.
 */
export const InertWhileCovered = ({children}: PropsWithChildren) => {
  const isFocused = useIsFocused();
  return <Inert isInert={!isFocused}>{children}</Inert>;
};
