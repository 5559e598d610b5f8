import {deviceConfig} from 'App/config/deviceConfig';
import {Colors} from 'App/theme/Colors';

/** The colour of the cursor or of selected text in a field. Android draws selected text under its mark. */
export const getSelectionColor = (isDarkMode: boolean, isCursor = false): string => {
  if (deviceConfig.isIOS || isCursor) {
    return isDarkMode ? Colors.white : Colors.grey87;
  }
  return isDarkMode ? Colors.white40 : Colors.black24;
};

/** The colour of an order's status, which the server names. */
export const getStatusColor = (status?: string): string => {
  if (status === 'green') {
    return '#4be734';
  }
  return status === 'grey' ? Colors.grey38 : '#ff0909';
};

const SHARE = 0.45;

const moveTowards = (color: string, end: number): string =>
  /^#[\da-f]{6}$/i.test(color)
    ? color.replace(/[\da-f]{2}/gi, channel => {
        const value = Number.parseInt(channel, 16);
        return Math.round(value + (end - value) * SHARE)
          .toString(16)
          .padStart(2, '0');
      })
    : color;

/** A colour that was chosen for text on white, for a dark ground. */
export const lighten = (color: string): string => moveTowards(color, 255);

/** A bright colour of signs, for text on white. */
export const darken = (color: string): string => moveTowards(color, 0);

/** Repaints the loader; the names are those of the animation's layers. */
export const changeLoaderColor = ([first, second]: readonly [string, string]) => [
  {keypath: 'Слой-фигура 4', color: first},
  {keypath: 'Слой-фигура 3', color: first},
  {keypath: 'Композиция 1', color: second},
];
