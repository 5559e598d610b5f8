import type {PropsWithChildren} from 'react';
import {StatusBar as SystemStatusBar} from 'react-native';

/** The style "light" means light content on a dark status bar. */
export type StatusBarProps = PropsWithChildren<{style: 'light' | 'dark'}>;

/**
 * Sets the style of the status bar above the app, which is passed as `children`. iOS has its own
 * version.
 */
export const StatusBar = ({style, children}: StatusBarProps) => (
  <>
    <SystemStatusBar barStyle={`${style}-content`} />
    {children}
  </>
);
