import type {MouseEvent} from 'react';
import type {PressGuard as NativePressGuard} from './PressGuard';
import {usePressGuard} from './usePressGuard';

/** Buttons listen for clicks, whoever takes the touch. Keys and screen readers press without a pointer. */
export const PressGuard: typeof NativePressGuard = ({children}) => {
  const isStray = usePressGuard();
  const judge = (click: MouseEvent) => {
    if (click.detail > 0 && isStray()) {
      click.preventDefault();
      click.stopPropagation();
    }
  };
  return (
    <div style={{display: 'contents'}} onClickCapture={judge}>
      {children}
    </div>
  );
};
