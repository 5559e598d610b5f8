import type {PropsWithChildren} from 'react';

/**
 * While `isInert`, neither a press nor the keyboard reaches what stands in here. Phones see to that by themselves where
 * one page covers another, so there this does nothing: a part that lies over others of its page needs `pointerEvents`.
 */
export const Inert = ({children}: PropsWithChildren<{isInert: boolean}>) => <>{children}</>;
