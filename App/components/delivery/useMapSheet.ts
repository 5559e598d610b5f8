import {useDockedSheet} from 'App/components/ui/sheet/useDockedSheet';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';

const HALF = 372;
/** Height of the map that stays visible above the fully open sheet. */
const ABOVE = 120;
/** Limits `ABOVE` to this share of the map: in a low window, the list in the sheet would have no room otherwise. */
const MOST_ABOVE = 0.3;

/**
 * Bottom sheet over a map with three snap points: collapsed, half open, nearly full. `beginning` is the collapsed
 * height, `first` the index of the initial snap point.
 */
export const useMapSheet = (beginning: number, first = 0) => {
  const bottom = useBottomInset();
  return useDockedSheet(room => {
    const low = Math.min(beginning + bottom, room - 1);
    const high = Math.max(low + 1, room - Math.min(ABOVE, room * MOST_ABOVE));
    // In landscape or split screen, `HALF` may be too high. Use the middle between the other two snap points instead.
    return [low, Math.min(HALF + bottom, (low + high) / 2), high];
  }, first);
};
