import type {ReactNode} from 'react';
import type {RaisableCell as CellOnPhone} from './PinchableBox';

/** Browsers enlarge the whole page by themselves. */
export const PinchableBox = ({children}: {children: ReactNode}) => children;

/** The list's own. */
export const RaisableCell: typeof CellOnPhone | undefined = undefined;
