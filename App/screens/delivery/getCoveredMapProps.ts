type SheetPosition = {snapPoints: readonly number[]; snapIndex: number};

/**
 * Returns the props of a map that is partly covered by a bottom sheet. When the sheet opens fully,
 * the map keeps the centre that it had with the half-open sheet.
 */
export const getCoveredMapProps = ({snapPoints, snapIndex}: SheetPosition) => {
  const isFullyOpen = snapIndex === snapPoints.length - 1;
  return {coveredHeight: snapPoints[Math.min(snapIndex, 1)], isFixed: isFullyOpen};
};
