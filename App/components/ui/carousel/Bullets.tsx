import {CssView} from 'App/platform/CssView';
import {Colors} from 'App/theme/Colors';
import {range} from 'es-toolkit/math/range';
import {Platform, StyleSheet, View} from 'react-native';

/** Width of a dot with its margins. */
export const DOT_SIZE = 14;
export const MAX_DOTS = 5;

const LOOKS = {
  ACTIVE: {opacity: 1, scale: 1, color: Colors.grey54},
  INACTIVE: {opacity: 0.32, scale: 1, color: Colors.grey24},
  /** First or last visible dot, if there are more pages beyond it. */
  SMALL: {opacity: 0.32, scale: 0.7, color: Colors.grey24},
};

/**
 * Returns the index of the first visible dot. The current dot is in the middle, except near both
 * ends.
 */
export const getFirstDot = (page: number, pageCount: number) =>
  Math.max(0, Math.min(page - Math.floor(MAX_DOTS / 2), pageCount - MAX_DOTS));

/**
 * Returns the style of a dot. The first and last visible dots are small if there are more pages on
 * their side.
 */
export const getDotStyle = (index: number, page: number, pageCount: number) => {
  if (index === page) {
    return LOOKS.ACTIVE;
  }
  const first = getFirstDot(page, pageCount);
  const last = first + MAX_DOTS - 1;
  const isEdge = (index === first && first > 0) || (index === last && last < pageCount - 1);
  return isEdge ? LOOKS.SMALL : LOOKS.INACTIVE;
};

type BulletsProps = {
  currentPage: number;
  /** Number of pages. */
  maxPage: number;
  /**
   * Use the white dots of `default` on pictures, and the grey dots of `opaque` on plain
   * backgrounds.
   */
  dotType?: 'default' | 'opaque';
  /** Lets screen reader users change the page, except in browsers. */
  onChangePage?: (page: number) => void;
  /**
   * Renders the dots without animations, which is faster. Carousels in long lists use this until
   * they first move.
   */
  isStatic?: boolean;
};

/** Page dots of a carousel. At most five are visible, and the row scrolls with the page. */
export const Bullets = ({currentPage, maxPage, dotType, onChangePage, isStatic}: BulletsProps) => {
  const Part = isStatic ? View : CssView;
  const first = getFirstDot(currentPage, maxPage);
  // Only render the visible dots and their neighbours, because there may be hundreds of pages.
  const start = Math.max(0, first - MAX_DOTS);
  const end = Math.min(maxPage, first + 2 * MAX_DOTS);
  return (
    <View
      style={styles.window}
      accessible
      // Announce the dots as an image in browsers. An adjustable element would be a slider there,
      // which needs its own keyboard control.
      accessibilityRole={onChangePage && !IS_WEB ? 'adjustable' : 'image'}
      accessibilityLabel={`Страница ${currentPage + 1} из ${maxPage}`}
      accessibilityActions={onChangePage && TURNS}
      onAccessibilityAction={({nativeEvent: {actionName}}) =>
        onChangePage?.(currentPage + (actionName === 'increment' ? 1 : -1))
      }
    >
      <Part style={[styles.row, {transform: [{translateX: -DOT_SIZE * first}]}, TRANSITION]}>
        <View style={{width: DOT_SIZE * start}} />
        {range(start, end).map(index => {
          const {opacity, scale, color} = getDotStyle(index, currentPage, maxPage);
          return (
            <Part
              key={index}
              style={[
                styles.dot,
                {transform: [{scale}]},
                dotType === 'opaque' ? {backgroundColor: color} : {opacity},
                TRANSITION,
              ]}
            />
          );
        })}
      </Part>
    </View>
  );
};

const IS_WEB = Platform.OS === 'web';
const TURNS = [{name: 'increment'}, {name: 'decrement'}];

const TRANSITION = {
  transitionProperty: 'all',
  transitionDuration: '300ms',
};

const styles = StyleSheet.create({
  window: {maxWidth: DOT_SIZE * MAX_DOTS, overflow: 'hidden', bottom: 10},
  row: {flexDirection: 'row'},
  dot: {width: 6, height: 6, margin: 4, borderRadius: 3, backgroundColor: Colors.white},
});
