/**
 * Hides the focus outline of pressed elements, except for text fields. When a closed sheet restores
 * the focus, browsers may show the outline although the user has pressed with a finger. Elements
 * that the Tab key focuses scroll out from under the bars.
 */
const style = document.createElement('style');
style.textContent = `
  .pressed :focus-visible:not(input, textarea) {outline: none}
  body:not(.pressed) :focus-visible {scroll-margin: 120px 0}
`;
document.head.append(style);
