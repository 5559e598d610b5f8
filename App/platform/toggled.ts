/** Tells screen readers whether a toggle button, such as a heart, is on. */
export const toggled = (isOn: boolean) => ({'aria-selected': isOn});
