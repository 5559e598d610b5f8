import type {PropsWithChildren} from 'react';

/**
 * Stands around what neither a press nor the keyboard may reach for now. Phones see to that by themselves where one page
 * covers another; what lies over the like on the same page has its `pointerEvents`, too.
 */
export const Inert = ({children}: PropsWithChildren<{isInert: boolean}>) => <>{children}</>;
