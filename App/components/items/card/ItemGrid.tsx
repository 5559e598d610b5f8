import type {Item} from 'App/api/records/item';
import {withViewPortHOC} from 'App/components/ui/carousel/withViewPortHOC';
import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import {DrawnItem} from 'App/components/ui/layout/DrawnItem';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {type ReactNode, startTransition, useDeferredValue, useEffect, useState} from 'react';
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

/** How high the goods were as a whole. They take that room at once when they come back, or their page would jump with each row. */
const heights = new WeakMap<readonly Item[], number>();

/** The first row is seen at once, the others are drawn between the frames that follow. */
const useDrawnCount = (count: number, columns: number) => {
  const [drawn, setDrawn] = useState(columns);
  useEffect(() => {
    if (drawn < count) {
      const frame = requestAnimationFrame(() => startTransition(() => setDrawn(drawn + columns)));
      return () => cancelAnimationFrame(frame);
    }
  }, [drawn, count, columns]);
  return drawn;
};

/** Cards of goods side by side, in a page that scrolls. */
export const ItemGrid = ({items, columns, renderItem, onSeen, style}: ItemGridProps) => {
  const {screen} = useOrientation();
  const drawnCount = useDrawnCount(items.length, columns);
  // Other goods, too, come when nothing is more urgent, and their neighbours with them.
  const shown = useDeferredValue(items);
  const isWhole = drawnCount >= shown.length;

  const getRow = (index: number) => {
    const start = index - (index % columns);
    return shown.slice(start, start + columns);
  };

  return (
    <View
      style={[styles.grid, style, !isWhole && {minHeight: heights.get(shown)}]}
      onLayout={({nativeEvent: {layout}}) => {
        if (isWhole) {
          heights.set(shown, layout.height);
        }
      }}
    >
      {shown.slice(0, drawnCount).map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an item can be recommended twice
        <PartBoundary key={index} name="Card of an item" data={item}>
          <View style={[styles.cell, {width: `${100 / columns}%`}]}>
            <DrawnItem {...{item, index, renderItem}} place={getRow(index)} />
            {index === 0 && !!onSeen && <CardEnd screen={screen} onChangeVisible={onSeen} />}
          </View>
        </PartBoundary>
      ))}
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
