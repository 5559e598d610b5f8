import {deviceConfig} from 'App/config/deviceConfig';
import {StyleSheet} from 'react-native';
import {Colors} from './Colors';
import {getScreenSize} from './screenSize';

const {isTablet} = deviceConfig;

/** Free space at both sides of a page. */
export const LAYOUT_INDENT = isTablet ? 24 : 16;
/** Width to height of tall photos of goods. */
export const STRETCHED_ASPECT_RATIO = 3 / 4;

const COLUMN_GAP = 16;
const ROW_IMAGE_SHARE = isTablet ? 0.25 : 0.36;

const getColumnWidth = (screenWidth: number, indent: number, columns: number) =>
  Math.floor((screenWidth - 2 * indent - (columns - 1) * COLUMN_GAP) / columns);

/** Width of a card where three stand side by side. */
export const getItemSize = (screenWidth: number, indent = LAYOUT_INDENT) =>
  getColumnWidth(screenWidth, indent, 3);

/** What changes when a tablet turns: read it while drawing. */
const measure = (screenWidth: number) => ({
  itemCardsWidth: {width: getColumnWidth(screenWidth, LAYOUT_INDENT, isTablet ? 3 : 2)},
  itemRowWidth: Math.floor((screenWidth - 2 * LAYOUT_INDENT) * ROW_IMAGE_SHARE),
  sortWidth: {width: screenWidth - 2 * LAYOUT_INDENT},
});

const styles = StyleSheet.create({
  flex: {flex: 1},
  /** For what takes touches that its contents mustn't: phones scroll nothing in an element that has taken the touch. */
  withoutElement: {display: 'contents'},
  flexWhiteBackground: {flex: 1, backgroundColor: Colors.white},
  liteGreyBackground: {backgroundColor: Colors.grey4},
  darkBackground: {backgroundColor: Colors.grey87},
  whiteText: {color: Colors.white},

  layoutPadding: {paddingHorizontal: LAYOUT_INDENT},
  layoutMargin: {marginHorizontal: LAYOUT_INDENT},
  paddingOnlyOnPhone: {paddingHorizontal: isTablet ? 0 : LAYOUT_INDENT},

  /** A line of a list to choose from. */
  choiceRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: LAYOUT_INDENT,
  },

  shadow: {boxShadow: `0 2px 10px ${Colors.black12}`},
  stretchedImage: {width: '100%', aspectRatio: STRETCHED_ASPECT_RATIO},

  footerBlockPaddingBottom: {paddingBottom: 34},
  /** On a tablet a line that one fills in stays short. */
  formColumn: {width: '100%', maxWidth: 560, alignSelf: 'center'},
});

/** Styles that screens share. For colours that depend on the colour scheme, use `useTheme`. */
export const ApplicationStyles = {...styles, ...measure(getScreenSize().width)};

/** Fits the styles that depend on the screen's width to a new size. */
export const updateStyles = (screen: {width: number}) => {
  Object.assign(ApplicationStyles, measure(screen.width));
};
