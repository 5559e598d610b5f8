/**
 * Ignores the click that browsers fire after a drag with the mouse, on the dragged element or on
 * one around it. Clicks by the keyboard and by screen readers still count.
 */
export const ignoreNextClick = () => {
  const ignore = (event: MouseEvent) => event.detail > 0 && event.stopPropagation();
  window.addEventListener('click', ignore, true);
  window.addEventListener('pointerdown', () => window.removeEventListener('click', ignore, true), {
    capture: true,
    once: true,
  });
};
