import type {PropsWithChildren} from 'react';

/**
 * While `isInert` is true, the content can't be pressed or focused. This only works in browsers.
 * Phones do the same for a page that is covered by another one. For content that hides within a
 * page, set `pointerEvents` as well.
 */
export const Inert = ({children}: PropsWithChildren<{isInert: boolean}>) => <>{children}</>;
