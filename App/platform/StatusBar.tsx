import type {PropsWithChildren} from 'react';
import {StatusBar as SystemStatusBar} from 'react-native';

/** "light" means light content on a dark bar. */
export type StatusBarProps = PropsWithChildren<{style: 'light' | 'dark'}>;

/** How the system's upper bar looks over the app, its children. Only iPhones ask each page for it. */
export const StatusBar = ({style, children}: StatusBarProps) => (
  <>
    <SystemStatusBar barStyle={`${style}-content`} />
    {children}
  </>
);
