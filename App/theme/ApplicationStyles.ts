import {deviceConfig} from 'App/config/deviceConfig';
import {StyleSheet} from 'react-native';
import {Colors} from './Colors';
import {getScreenSize} from './screenSize';

const {isTablet} = deviceConfig;

/** Space between the content of a page and the left and right edges of the screen. */
export const LAYOUT_INDENT = isTablet ? 24 : 16;
/** Aspect ratio (width / height) of tall item photos. */
export const STRETCHED_ASPECT_RATIO = 3 / 4;

const COLUMN_GAP = 16;
const ROW_IMAGE_SHARE = isTablet ? 0.25 : 0.36;

const getColumnWidth = (screenWidth: number, indent: number, columns: number) =>
  Math.floor((screenWidth - 2 * indent - (columns - 1) * COLUMN_GAP) / columns);

/** Returns the width of a card in a row of three. */
export const getItemSize = (screenWidth: number, indent = LAYOUT_INDENT) =>
  getColumnWidth(screenWidth, indent, 3);

/**
 * Styles that depend on the width of the screen. They change when a tablet rotates, so read them
 * while rendering.
 */
const measure = (screenWidth: number) => ({
  itemCardsWidth: {width: getColumnWidth(screenWidth, LAYOUT_INDENT, isTablet ? 3 : 2)},
  itemRowWidth: Math.floor((screenWidth - 2 * LAYOUT_INDENT) * ROW_IMAGE_SHARE),
  sortWidth: {width: screenWidth - 2 * LAYOUT_INDENT},
});

const styles = StyleSheet.create({
  flex: {flex: 1},
  /**
   * For a `View` that handles touches around scrolling content. It creates no native view, which
   * would stop the content from scrolling.
   */
  withoutElement: {display: 'contents'},
  flexWhiteBackground: {flex: 1, backgroundColor: Colors.white},
  liteGreyBackground: {backgroundColor: Colors.grey4},
  darkBackground: {backgroundColor: Colors.grey87},
  whiteText: {color: Colors.white},

  layoutPadding: {paddingHorizontal: LAYOUT_INDENT},
  layoutMargin: {marginHorizontal: LAYOUT_INDENT},
  paddingOnlyOnPhone: {paddingHorizontal: isTablet ? 0 : LAYOUT_INDENT},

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
  /** Keeps form fields narrow on tablets. */
  formColumn: {width: '100%', maxWidth: 560, alignSelf: 'center'},
});

/**
 * Styles that several screens use. For colours that depend on the colour scheme, use `useTheme`.
 */
export const ApplicationStyles = {...styles, ...measure(getScreenSize().width)};

export const updateStyles = (screen: {width: number}) => {
  Object.assign(ApplicationStyles, measure(screen.width));
};
