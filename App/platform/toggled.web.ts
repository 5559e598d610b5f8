import type {toggled as nativeToggled} from './toggled';

/**
 * In browsers, screen readers announce selected tabs, but not selected buttons. Toggle buttons need
 * `aria-pressed` instead.
 */
export const toggled = ((isOn: boolean) => ({
  'aria-pressed': isOn,
})) as unknown as typeof nativeToggled;
