import {lighten} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from './Colors';

/** Colours, named by their meaning. */
export type Theme = {
  isDarkMode: boolean;

  /** Default for text and icons. */
  text: string;
  /**
   * Titles and icons of headers, notices and long texts. Slightly darker than `text` in light mode.
   */
  textStrong: string;
  /** Subtitles and descriptions. */
  textSecondary: string;
  /** Labels, hints, counts and dates. Lighter than `textSecondary` in light mode. */
  textMuted: string;
  /** Text of disabled rows and buttons. */
  textDisabled: string;
  /** Links, and the outline of a selected card. */
  accent: string;
  /** Discounts and success messages. */
  positive: string;
  /** Low stock, unavailable items and extra fees. */
  warning: string;
  /** Error messages, and buttons that delete. */
  error: string;

  /** Screens, bars and sheets. */
  background: string;
  /**
   * Blocks on the `background`, such as notices and placeholders. Also the background of screens
   * with cards.
   */
  backgroundSecondary: string;
  /** Cards. `getCardStyle` adds their shadow and corners. */
  card: string;
  /** Tiles and placeholders on a `card`. */
  cardSecondary: string;
  /** Check boxes, chips and round buttons. Lighter than a `card` in dark mode. */
  control: string;
  /** Secondary and disabled buttons, steppers and search fields. */
  controlSecondary: string;
  /** Circle behind an icon. */
  iconBackground: string;

  /** Lines between rows and sections. */
  divider: string;
  /** Edges of bars and footers, and the outline of panels. */
  barBorder: string;
  /** Outline of fields and selectable cards. */
  fieldBorder: string;
};

const light: Theme = {
  isDarkMode: false,
  text: Colors.grey87,
  textStrong: Colors.grey100,
  textSecondary: Colors.grey54,
  textMuted: Colors.grey38,
  textDisabled: Colors.grey24,
  accent: Colors.taviBlue,
  positive: Colors.teal,
  warning: Colors.deepOrange,
  error: Colors.darkRed,
  background: Colors.white,
  backgroundSecondary: Colors.grey4,
  card: Colors.white,
  cardSecondary: Colors.grey4,
  control: Colors.white,
  controlSecondary: Colors.grey8,
  iconBackground: Colors.grey4,
  divider: Colors.grey12,
  barBorder: Colors.grey12,
  fieldBorder: Colors.grey12,
};

const dark: Theme = {
  isDarkMode: true,
  text: Colors.white,
  textStrong: Colors.white,
  textSecondary: Colors.darkSecondary,
  textMuted: Colors.darkSecondary,
  textDisabled: Colors.darkDisabled,
  accent: Colors.lightBlueSky,
  positive: lighten(Colors.teal),
  warning: Colors.progressBarOrange,
  error: lighten(Colors.darkRed),
  background: Colors.grey87,
  backgroundSecondary: Colors.darkSurface,
  card: Colors.darkSurface,
  cardSecondary: Colors.grey66,
  control: Colors.grey76,
  controlSecondary: Colors.darkSurface,
  iconBackground: Colors.grey76,
  divider: Colors.grey76,
  barBorder: Colors.white10,
  fieldBorder: Colors.grey66,
};

/** For code that can't call `useTheme`. */
export const getTheme = (isDarkMode?: boolean) => (isDarkMode ? dark : light);

/** `isDarkMode` overrides the current colour scheme. */
export const useTheme = (isDarkMode?: boolean) => getTheme(useIsDarkMode(isDarkMode));
