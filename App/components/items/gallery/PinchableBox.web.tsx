import type {PinchableBoxProps} from './PinchableBox';

/** Does nothing in browsers, because they can zoom the whole page. */
export const PinchableBox = ({children}: PinchableBoxProps) => children;
