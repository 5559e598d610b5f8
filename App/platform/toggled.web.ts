import type {toggled as nativeToggled} from './toggled';

/** Browsers' screen readers know a selected tab, but no selected button: that one is pressed. */
export const toggled = ((isOn: boolean) => ({
  'aria-pressed': isOn,
})) as unknown as typeof nativeToggled;
