import type {RaisableCell as CellOnPhone, PinchableBoxProps} from './PinchableBox';

/** Browsers enlarge the whole page by themselves. */
export const PinchableBox = ({children}: PinchableBoxProps) => children;

/** The list's own. */
export const RaisableCell: typeof CellOnPhone | undefined = undefined;
