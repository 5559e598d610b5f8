export type Click = Pick<
  MouseEvent,
  'detail' | 'target' | 'clientX' | 'clientY' | 'timeStamp' | 'preventDefault' | 'stopPropagation'
>;

/**
 * Returns a click listener that stops stray clicks. Clicks by the keyboard and by screen readers
 * always pass.
 */
export const blockStrayClicks = (isStray: (click: Click) => boolean) => (click: Click) => {
  if (click.detail > 0 && isStray(click)) {
    click.preventDefault();
    click.stopPropagation();
  }
};
