import {deviceConfig} from 'App/config/deviceConfig';
import {Colors} from 'App/theme/Colors';

/**
 * Returns the colour of the cursor or of selected text in a field. iOS makes the selection
 * translucent automatically. Android doesn't, so the colour itself must be translucent there.
 */
export const getSelectionColor = (isDarkMode: boolean, isCursor = false): string => {
  if (deviceConfig.isIOS || isCursor) {
    return isDarkMode ? Colors.white : Colors.grey87;
  }
  return isDarkMode ? Colors.white40 : Colors.black24;
};

/** Returns the colour of an order's status. The server sends the name of the colour. */
export const getStatusColor = (status?: string): string => {
  if (status === 'green') {
    return '#4be734';
  }
  return status === 'grey' ? Colors.grey38 : '#ff0909';
};

/** How far `lighten` and `darken` move a colour towards white or black. */
const SHARE = 0.45;

/** Moves all channels of a colour towards `end`: 0 for black, 255 for white. */
const moveTowards = (color: string, end: number): string =>
  /^#[\da-f]{6}$/i.test(color)
    ? color.replace(/[\da-f]{2}/gi, channel => {
        const value = Number.parseInt(channel, 16);
        return Math.round(value + (end - value) * SHARE)
          .toString(16)
          .padStart(2, '0');
      })
    : color;

/** Makes a colour that is meant for text on white readable on a dark background. */
export const lighten = (color: string): string => moveTowards(color, 255);

/** Makes a bright colour, such as that of an icon, readable as text on white. */
export const darken = (color: string): string => moveTowards(color, 0);

/** Returns the loader's new colours. Each `keypath` is the name of a layer in its animation. */
export const changeLoaderColor = ([first, second]: readonly [string, string]) => [
  {keypath: 'Слой-фигура 4', color: first},
  {keypath: 'Слой-фигура 3', color: first},
  {keypath: 'Композиция 1', color: second},
];
