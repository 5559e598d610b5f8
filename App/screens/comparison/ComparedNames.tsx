import type {ComparisonItem} from 'App/api/records/item';
import {ItemPhoto} from 'App/components/items/card/ItemPhoto';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {FText} from 'App/components/ui/text/FText';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import Animated, {FadeIn} from 'react-native-reanimated';
import {ComparedColumn} from './ComparedColumn';

const FADE_MS = 150;
export const NAMES_HEIGHT = 56;

type ComparedNamesProps = {
  items: readonly ComparisonItem[];
  shownItems: readonly ComparisonItem[];
  columnWidth: number;
  /**
   * Called when the user swipes a column to another item. Undefined if each item has its own
   * column.
   */
  onSwipe?: (column: number, item?: ComparisonItem) => void;
};

/**
 * Header with the names of the compared items. Appears once their photos have scrolled away. Its
 * columns can be swiped, too.
 */
export const ComparedNames = ({items, shownItems, columnWidth, onSwipe}: ComparedNamesProps) => {
  const styles = useStyles();
  const openItem = useOpenItem();
  const renderName = (item: ComparisonItem) => (
    <TouchableOpacity
      key={item.id}
      style={styles.column}
      onPress={() => openItem(item, items.indexOf(item) + 1)}
      accessibilityRole="link"
      accessibilityLabel={`Товар ${item.name ?? ''}`}
    >
      <View style={styles.photo}>
        <ItemPhoto item={item} />
      </View>
      <FText style={styles.name} numberOfLines={2}>
        {item.name}
      </FText>
    </TouchableOpacity>
  );
  return (
    <Animated.View style={styles.bar} entering={FadeIn.duration(FADE_MS)} testID="comparedNames">
      {shownItems.map((item, column) => (
        <ComparedColumn
          // biome-ignore lint/suspicious/noArrayIndexKey: columns are identified by their position
          key={column}
          items={items}
          item={item}
          width={columnWidth}
          onSwipe={onSwipe && (other => onSwipe(column, other))}
          renderItem={renderName}
          testID={`names-${column}`}
        />
      ))}
    </Animated.View>
  );
};

const useStyles = themed(theme => ({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    height: NAMES_HEIGHT,
    backgroundColor: theme.background,
    ...ApplicationStyles.shadow,
  },
  column: {
    height: NAMES_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    paddingHorizontal: 16,
  },
  photo: {width: 40},
  name: {...Fonts.type.base12, flex: 1, color: theme.text},
}));
