export type Click = Pick<
  MouseEvent,
  'detail' | 'target' | 'clientX' | 'clientY' | 'timeStamp' | 'preventDefault' | 'stopPropagation'
>;

/** A listener that keeps stray clicks from what lies there. Keys and screen readers press without a pointer: theirs pass. */
export const blockStrayClicks = (isStray: (click: Click) => boolean) => (click: Click) => {
  if (click.detail > 0 && isStray(click)) {
    click.preventDefault();
    click.stopPropagation();
  }
};
