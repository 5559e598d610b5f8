import {lighten} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from './Colors';

/** Colours by their meaning. */
export type Theme = {
  isDarkMode: boolean;

  /** Text and icons. */
  text: string;
  /** Slightly darker than `text` in light mode. */
  textStrong: string;
  textSecondary: string;
  /** Lighter than `textSecondary` in light mode. */
  textMuted: string;
  /** Links, and the outline of a selected card. */
  accent: string;
  /** Discounts and success messages. */
  positive: string;
  error: string;

  /** Screens, bars and sheets. */
  background: string;
  /** Fields and blocks on the `background`, and screens underneath cards. */
  backgroundSecondary: string;
  card: string;
  /** Check boxes, chips and round buttons. Lighter than a `card` in dark mode. */
  control: string;

  /** Lines between rows and sections. */
  divider: string;
  /** Edges of bars, footers and panels. */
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
  accent: Colors.taviBlue,
  positive: Colors.teal,
  error: Colors.darkRed,
  background: Colors.white,
  backgroundSecondary: Colors.grey4,
  card: Colors.white,
  control: Colors.white,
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
  accent: Colors.lightBlueSky,
  positive: lighten(Colors.teal),
  error: lighten(Colors.darkRed),
  background: Colors.grey87,
  backgroundSecondary: Colors.darkSurface,
  card: Colors.darkSurface,
  control: Colors.grey76,
  divider: Colors.grey76,
  barBorder: Colors.white10,
  fieldBorder: Colors.grey66,
};

/** Returns the colours of a colour scheme, for code that can't call `useTheme`. */
export const getTheme = (isDarkMode?: boolean) => (isDarkMode ? dark : light);

/** Returns the colours of the current colour scheme. `isDarkMode` forces another scheme. */
export const useTheme = (isDarkMode?: boolean) => getTheme(useIsDarkMode(isDarkMode));
