import {View} from 'react-native';
import {isStray} from './pointing/strayPress';

/** Keys and screen readers press without a pointer. */
const keepStray = (click: MouseEvent) => {
  if (click.detail > 0 && isStray(click.clientX, click.clientY)) {
    click.preventDefault();
    click.stopPropagation();
  }
};
window.addEventListener('click', keepStray, true);

export const GestureRoot = View;
