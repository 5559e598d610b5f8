import type {PropsWithChildren} from 'react';

/**
 * Stands around what neither a press nor the keyboard may reach for now. It does so only in browsers: phones see to it
 * by themselves where one page covers another, and a part that lies over others of its page needs `pointerEvents`, too.
 */
export const Inert = ({children}: PropsWithChildren<{isInert: boolean}>) => <>{children}</>;
