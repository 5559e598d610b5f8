import {useDockedSheet} from 'App/components/ui/sheet/useDockedSheet';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';

const HALF = 372;
/** So much of the map that one sees what lies under the sheet. In a low window that would leave no room for the list. */
const ABOVE = 120;
const MOST_ABOVE = 0.3;

/** The heights of a sheet over a map: only its beginning, half of it, and nearly all of the map. */
export const useMapSheet = (beginning: number, first = 0) => {
  const bottom = useBottomInset();
  return useDockedSheet(room => {
    const low = Math.min(beginning + bottom, room - 1);
    const high = Math.max(low + 1, room - Math.min(ABOVE, room * MOST_ABOVE));
    // A phone held sideways, or half of its screen, has less than that.
    return [low, Math.min(HALF + bottom, (low + high) / 2), high];
  }, first);
};
