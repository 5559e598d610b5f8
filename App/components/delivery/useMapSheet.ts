import {useDockedSheet} from 'App/components/ui/sheet/useDockedSheet';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useLowerInset} from 'App/helpers/hooks/useLowerInset';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

const HALF = 372;
/** The header, and so much of the map that one sees what lies under the sheet. */
const ABOVE = 176;

/** The heights of a sheet over a map: only its beginning, half of it, and nearly all of the screen. */
export const useMapSheet = (beginning: number, first = 0) => {
  const {top} = useSafeAreaInsets();
  const bottom = useLowerInset();
  const {height} = useOrientation().screen;
  const low = beginning + bottom;
  const high = Math.max(low + 1, height - top - ABOVE);
  // A phone held sideways has less than that.
  return useDockedSheet([low, Math.min(HALF + bottom, (low + high) / 2), high], first);
};
