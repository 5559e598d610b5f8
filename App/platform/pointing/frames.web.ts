/**
 * When a closed sheet gives the focus back, browsers may frame the focused element as if a key had been used, though a
 * finger has closed the sheet. Text fields keep their frame. What the Tab key leads to scrolls out from under the bars.
 */
const style = document.createElement('style');
style.textContent = `
  .pressed :focus-visible:not(input, textarea) {outline: none}
  body:not(.pressed) :focus-visible {scroll-margin: 120px 0}
`;
document.head.append(style);
