import type {PropsWithChildren} from 'react';
import {StatusBar as SystemStatusBar} from 'react-native';

/** The style "light" means light content on a dark status bar. */
export type StatusBarProps = PropsWithChildren<{style: 'light' | 'dark'}>;

/** Wraps the app, because the version for iOS sets the style on each screen of the app. */
export const StatusBar = ({style, children}: StatusBarProps) => (
  <>
    <SystemStatusBar barStyle={`${style}-content`} />
    {children}
  </>
);
