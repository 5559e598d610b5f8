import type {toggled as nativeToggled} from './toggled';

/**
 * In browsers, screen readers announce selected tabs, but not selected buttons. A toggle button has
 * to be "pressed" instead.
 */
export const toggled = ((isOn: boolean) => ({
  'aria-pressed': isOn,
})) as unknown as typeof nativeToggled;
