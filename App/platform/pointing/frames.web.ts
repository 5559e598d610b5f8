/**
 * Hides the focus outline while the user works with a finger or a mouse, except in text fields.
 * Browsers may show the outline when a closed sheet restores the focus, even if a finger has closed
 * the sheet. Elements that the Tab key focuses scroll out from under the bars.
 */
const style = document.createElement('style');
style.textContent = `
  .pressed :focus-visible:not(input, textarea) {outline: none}
  body:not(.pressed) :focus-visible {scroll-margin: 120px 0}
`;
document.head.append(style);
