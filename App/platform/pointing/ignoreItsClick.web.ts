/**
 * A browser takes a drag with the mouse for a press too, on what is dragged or on what lies around it.
 * Keys and screen readers press without a pointer.
 */
export const ignoreItsClick = () => {
  const ignore = (event: MouseEvent) => event.detail > 0 && event.stopPropagation();
  window.addEventListener('click', ignore, true);
  window.addEventListener('pointerdown', () => window.removeEventListener('click', ignore, true), {
    capture: true,
    once: true,
  });
};
