/** The nearest thing around an element that scrolls sideways (X) or up and down (Y), if there is one. */
export const findScrollParent = (
  element: Element | null,
  axis: 'X' | 'Y',
): HTMLElement | undefined => {
  if (!element) {
    return undefined;
  }
  const hasMore =
    axis === 'X'
      ? element.scrollWidth > element.clientWidth
      : element.scrollHeight > element.clientHeight;
  return hasMore && /auto|scroll/.test(getComputedStyle(element)[`overflow${axis}`])
    ? (element as HTMLElement)
    : findScrollParent(element.parentElement, axis);
};
