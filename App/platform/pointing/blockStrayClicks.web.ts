export type Click = Pick<
  MouseEvent,
  'detail' | 'target' | 'clientX' | 'clientY' | 'timeStamp' | 'preventDefault' | 'stopPropagation'
>;

/** Clicks by the keyboard and by screen readers always pass. Their `detail` is 0. */
export const blockStrayClicks = (isStray: (click: Click) => boolean) => (click: Click) => {
  if (click.detail > 0 && isStray(click)) {
    click.preventDefault();
    click.stopPropagation();
  }
};
