import {DarkModeProvider} from 'App/helpers/hooks/useIsDarkMode';
import type {ComponentProps} from 'react';
import {Provider} from 'react-redux';

/** Provides the store, and the dark mode that nearly every component reads from it. */
export const StoreProvider = ({children, ...props}: ComponentProps<typeof Provider>) => (
  <Provider {...props}>
    <DarkModeProvider>{children}</DarkModeProvider>
  </Provider>
);
