/**
 * After a drag with the mouse browsers fire a click, too, on what was dragged or on what lies around it: it is ignored.
 * Keys and screen readers press without a pointer: their clicks still count.
 */
export const ignoreNextClick = () => {
  const ignore = (event: MouseEvent) => event.detail > 0 && event.stopPropagation();
  window.addEventListener('click', ignore, true);
  window.addEventListener('pointerdown', () => window.removeEventListener('click', ignore, true), {
    capture: true,
    once: true,
  });
};
