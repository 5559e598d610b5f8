import type {PinchableBoxProps} from './PinchableBox';

/** Browsers enlarge the whole page by themselves. */
export const PinchableBox = ({children}: PinchableBoxProps) => children;
