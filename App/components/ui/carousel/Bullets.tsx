import {CssView} from 'App/platform/CssView';
import {Colors} from 'App/theme/Colors';
import {range} from 'es-toolkit/math/range';
import {Platform, StyleSheet, View} from 'react-native';

/** From one dot to the next. */
export const DOT_SIZE = 14;
/** Dots that can be seen at once. */
export const MAX_DOTS = 5;

const LOOKS = {
  ACTIVE: {opacity: 1, scale: 1, color: Colors.grey54},
  INACTIVE: {opacity: 0.32, scale: 1, color: Colors.grey24},
  /** More pages lie beyond this dot. */
  SMALL: {opacity: 0.32, scale: 0.7, color: Colors.grey24},
};

/** The first dot in sight: the current one stands in the middle, except near both ends. */
export const getFirstDot = (page: number, maxPage: number) =>
  Math.max(0, Math.min(page - Math.floor(MAX_DOTS / 2), maxPage - MAX_DOTS));

export const getDotStyle = (index: number, page: number, maxPage: number) => {
  if (index === page) {
    return LOOKS.ACTIVE;
  }
  const first = getFirstDot(page, maxPage);
  const last = first + MAX_DOTS - 1;
  const isEdge = (index === first && first > 0) || (index === last && last < maxPage - 1);
  return isEdge ? LOOKS.SMALL : LOOKS.INACTIVE;
};

type BulletsProps = {
  currentPage: number;
  /** The number of pages. */
  maxPage: number;
  /** White dots for pictures, grey ones for plain grounds. */
  dotType?: 'default' | 'opaque';
  /** Lets a screen reader turn the pages. */
  onChangePage?: (page: number) => void;
  /** Nobody turns the pages yet: views that can't move are drawn more quickly, as in long lists. */
  isStill?: boolean;
};

export const Bullets = ({currentPage, maxPage, dotType, onChangePage, isStill}: BulletsProps) => {
  const Part = isStill ? View : CssView;
  const first = getFirstDot(currentPage, maxPage);
  // Of hundreds of dots only those around the ones in sight are drawn.
  const start = Math.max(0, first - MAX_DOTS);
  const end = Math.min(maxPage, first + 2 * MAX_DOTS);
  return (
    <View
      style={styles.window}
      accessible
      accessibilityRole={onChangePage && !IS_WEB ? 'adjustable' : 'image'}
      accessibilityLabel={`Страница ${currentPage + 1} из ${maxPage}`}
      accessibilityActions={onChangePage && TURNS}
      onAccessibilityAction={({nativeEvent: {actionName}}) =>
        onChangePage?.(currentPage + (actionName === 'increment' ? 1 : -1))
      }
    >
      <Part style={[styles.row, {transform: [{translateX: -DOT_SIZE * first}]}, MOVING]}>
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
                MOVING,
              ]}
            />
          );
        })}
      </Part>
    </View>
  );
};

/** A browser's slider would need keys of its own. */
const IS_WEB = Platform.OS === 'web';
const TURNS = [{name: 'increment'}, {name: 'decrement'}];

const MOVING = {
  transitionProperty: 'all',
  transitionDuration: '300ms',
};

const styles = StyleSheet.create({
  window: {maxWidth: DOT_SIZE * MAX_DOTS, overflow: 'hidden', bottom: 10},
  row: {flexDirection: 'row'},
  dot: {width: 6, height: 6, margin: 4, borderRadius: 3, backgroundColor: Colors.white},
});
