import {DarkModeProvider} from 'App/helpers/hooks/useIsDarkMode';
import type {ComponentProps} from 'react';
import {Provider} from 'react-redux';

/** The store, and what nearly every component reads of it. */
export const StoreProvider = ({children, ...props}: ComponentProps<typeof Provider>) => (
  <Provider {...props}>
    <DarkModeProvider>{children}</DarkModeProvider>
  </Provider>
);
