import type {Item} from 'App/api/records/item';
import {CurrencySignContext, useCurrencySign} from 'App/components/items/CurrencySignProvider';
import {withViewPortHOC} from 'App/components/ui/carousel/withViewPortHOC';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {MemoizedItem} from 'App/components/ui/layout/MemoizedItem';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {type ReactNode, useDeferredValue} from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

type ItemGridProps = {
  items: readonly Item[];
  columns: number;
  /** `row`: all items in the same line, including this one. */
  renderItem: (item: Item, index: number, row: readonly Item[]) => ReactNode;
  /** Called once, when the end of the first card becomes visible. */
  onSeen?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Empty view at the end of a card, which reports when it becomes visible. */
const CardEnd = withViewPortHOC(View);

const GAP = 16;

/** Heights of completely rendered grids, by their items. */
const heights = new WeakMap<readonly Item[], number>();

/**
 * Reserves the height that `items` had before, until all of them are rendered again. Otherwise the
 * page would jump.
 */
const useReservedHeight = (items: readonly Item[], renderedItems: readonly Item[]) => {
  const isComplete = renderedItems.length >= items.length;
  return {
    style: !isComplete && {minHeight: heights.get(items)},
    onLayout: ({nativeEvent: {layout}}: LayoutChangeEvent) => {
      if (isComplete) {
        heights.set(renderedItems, layout.height);
      }
    },
  };
};

/** Grid of item cards that doesn't scroll itself. */
export const ItemGrid = ({items, columns, renderItem, onSeen, style}: ItemGridProps) => {
  const {screen} = useOrientation();
  // Render the first row immediately and the others when nothing more urgent is left.
  const renderedItems = useDeferredValue(items, items.slice(0, columns));
  const currencySign = useDeferredValue(useCurrencySign());
  const reservedHeight = useReservedHeight(items, renderedItems);

  const getRow = (index: number) => {
    const start = index - (index % columns);
    return renderedItems.slice(start, start + columns);
  };

  return (
    <View style={[styles.grid, style, reservedHeight.style]} onLayout={reservedHeight.onLayout}>
      <CurrencySignContext value={currencySign}>
        {renderedItems.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an item can be recommended twice
          <ErrorBoundary key={index} name="Card of an item" data={item}>
            <View style={[styles.cell, {width: `${100 / columns}%`}]}>
              <MemoizedItem
                item={item}
                index={index}
                renderItem={renderItem}
                extraData={getRow(index)}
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
