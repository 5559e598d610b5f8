/** Tells screen readers whether a button that switches something, such as a heart, is on. */
export const toggled = (isOn: boolean) => ({'aria-selected': isOn});
