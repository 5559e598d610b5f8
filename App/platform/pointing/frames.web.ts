/**
 * Where a closed sheet gives the focus back, browsers may frame it as the keyboard's, though a finger has
 * closed the sheet. What one writes in keeps its frame. What the keyboard leads to comes out from under the bars.
 */
const style = document.createElement('style');
style.textContent = `
  .pressed :focus-visible:not(input, textarea) {outline: none}
  body:not(.pressed) :focus-visible {scroll-margin: 120px 0}
`;
document.head.append(style);
