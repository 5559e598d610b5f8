import type {PropsWithChildren} from 'react';

/** Stands around what neither a press nor the keyboard may reach for now. Phones see to that by themselves. */
export const Inert = ({children}: PropsWithChildren<{isInert: boolean}>) => <>{children}</>;
