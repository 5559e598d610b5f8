import type {PropsWithChildren} from 'react';

/**
 * Only has an effect in browsers: while `isInert` is true, the content can't be pressed or focused.
 * Phones already do this for a page that another one covers. For content that is hidden within a
 * page, set `pointerEvents` as well.
 */
export const Inert = ({children}: PropsWithChildren<{isInert: boolean}>) => <>{children}</>;
