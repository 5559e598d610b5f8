import type {Item} from 'App/api/records/item';
import {CurrencySignContext, useCurrencySign} from 'App/components/items/CurrencySignProvider';
import {withViewPortHOC} from 'App/components/ui/carousel/withViewPortHOC';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {MemoizedItem} from 'App/components/ui/layout/MemoizedItem';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {type ReactNode, useDeferredValue} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type ItemGridProps = {
  items: readonly Item[];
  columns: number;
  /** `row`: the goods that stand in one line with it. */
  renderItem: (item: Item, index: number, row: readonly Item[]) => ReactNode;
  /** Called once, when the first card comes into sight. */
  onSeen?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Comes into sight with the last of a card. */
const CardEnd = withViewPortHOC(View);

const GAP = 16;

/** How high the goods were as a whole. They take that room at once when they come back, or their page would jump. */
const heights = new WeakMap<readonly Item[], number>();

/** Cards of goods side by side, in a page that scrolls. */
export const ItemGrid = ({items, columns, renderItem, onSeen, style}: ItemGridProps) => {
  const {screen} = useOrientation();
  // The first row is seen at once; the browser or phone draws the others when nothing else is urgent.
  const drawn = useDeferredValue(items, items.slice(0, columns));
  const sign = useDeferredValue(useCurrencySign());
  const isWhole = drawn.length >= items.length;

  const getRow = (index: number) => {
    const start = index - (index % columns);
    return drawn.slice(start, start + columns);
  };

  return (
    <View
      style={[styles.grid, style, !isWhole && {minHeight: heights.get(items)}]}
      onLayout={({nativeEvent: {layout}}) => {
        if (isWhole) {
          heights.set(drawn, layout.height);
        }
      }}
    >
      <CurrencySignContext value={sign}>
        {drawn.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an item can be recommended twice
          <ErrorBoundary key={index} name="Card of an item" data={item}>
            <View style={[styles.cell, {width: `${100 / columns}%`}]}>
              <MemoizedItem
                item={item}
                index={index}
                renderItem={renderItem}
                place={getRow(index)}
              />
              {index === 0 && !!onSeen && <CardEnd screen={screen} onChangeVisible={onSeen} />}
            </View>
          </ErrorBoundary>
        ))}
      </CurrencySignContext>
    </View>
  );
};

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginHorizontal: LAYOUT_INDENT - GAP / 2,
    rowGap: 24,
  },
  cell: {paddingHorizontal: GAP / 2},
});
