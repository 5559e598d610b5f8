import {blockStrayClicks} from 'App/platform/pointing/blockStrayClicks.web';
import type {PressGuard as NativePressGuard} from './PressGuard';
import {usePressGuard} from './usePressGuard';

/**
 * Blocks clicks instead of touches, because buttons in browsers react to clicks even if another
 * element has handled the touch.
 */
export const PressGuard: typeof NativePressGuard = ({children}) => {
  const isStray = usePressGuard();
  return (
    <div style={{display: 'contents'}} onClickCapture={blockStrayClicks(isStray)}>
      {children}
    </div>
  );
};
