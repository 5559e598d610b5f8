import {blockStrayClicks} from 'App/platform/pointing/blockStrayClicks.web';
import type {PressGuard as NativePressGuard} from './PressGuard';
import {usePressGuard} from './usePressGuard';

/** Buttons listen for clicks, whoever takes the touch. */
export const PressGuard: typeof NativePressGuard = ({children}) => {
  const isStray = usePressGuard();
  return (
    <div style={{display: 'contents'}} onClickCapture={blockStrayClicks(isStray)}>
      {children}
    </div>
  );
};
