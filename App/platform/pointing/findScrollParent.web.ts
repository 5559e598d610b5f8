/**
 * Returns the element itself or the nearest one around it that scrolls horizontally (X) or
 * vertically (Y).
 */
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
