import {DarkModeProvider} from 'App/helpers/hooks/useIsDarkMode';
import type {ComponentProps} from 'react';
import {Provider} from 'react-redux';

/** Use this instead of `Provider`, because nearly every component also needs the dark mode. */
export const StoreProvider = ({children, ...props}: ComponentProps<typeof Provider>) => (
  <Provider {...props}>
    <DarkModeProvider>{children}</DarkModeProvider>
  </Provider>
);
