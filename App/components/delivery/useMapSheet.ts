import {useDockedSheet} from 'App/components/ui/sheet/useDockedSheet';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';

const HALF = 372;
/** Height of the map that stays visible above the fully open sheet. */
const VISIBLE_MAP_HEIGHT = 120;
/**
 * Limits `VISIBLE_MAP_HEIGHT` to this share of the map. Otherwise, the list in the sheet would have
 * no room in a low window.
 */
const MAX_VISIBLE_MAP_SHARE = 0.3;

/**
 * Bottom sheet over a map with three snap points: collapsed, half open, nearly full.
 * `collapsedHeight` is the height of the first snap point. The sheet opens at `initialIndex`.
 */
export const useMapSheet = (collapsedHeight: number, initialIndex = 0) => {
  const bottom = useBottomInset();
  return useDockedSheet(room => {
    // Each snap point must be higher than the one before, even if the window is very low.
    const collapsed = Math.min(collapsedHeight + bottom, room - 1);
    const visibleMapHeight = Math.min(VISIBLE_MAP_HEIGHT, room * MAX_VISIBLE_MAP_SHARE);
    const nearlyFull = Math.max(collapsed + 1, room - visibleMapHeight);
    // In landscape or split screen, `HALF` may be too high. Use the middle between the other two
    // snap points instead.
    const halfOpen = Math.min(HALF + bottom, (collapsed + nearlyFull) / 2);
    return [collapsed, halfOpen, nearlyFull];
  }, initialIndex);
};
