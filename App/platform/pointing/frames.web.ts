/**
 * The class `pressed` means that the user works with a finger or a mouse. They need no focus
 * outline, except in text fields, but browsers may show one when a closed sheet restores the focus.
 * For users of the Tab key, the margin keeps the focused element from being behind a bar.
 */
const style = document.createElement('style');
style.textContent = `
  .pressed :focus-visible:not(input, textarea) {outline: none}
  body:not(.pressed) :focus-visible {scroll-margin: 120px 0}
`;
document.head.append(style);
