import {CssView} from 'App/platform/CssView';
import {Colors} from 'App/theme/Colors';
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
};

export const Bullets = ({currentPage, maxPage, dotType, onChangePage}: BulletsProps) => (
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
    <CssView
      style={[
        styles.row,
        {transform: [{translateX: -DOT_SIZE * getFirstDot(currentPage, maxPage)}]},
        MOVING,
      ]}
    >
      {Array.from({length: maxPage}, (_, index) => {
        const {opacity, scale, color} = getDotStyle(index, currentPage, maxPage);
        return (
          <CssView
            // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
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
    </CssView>
  </View>
);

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
