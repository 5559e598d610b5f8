import type {ComparisonItem} from 'App/api/records/item';
import {ItemPhoto} from 'App/components/items/card/ItemPhoto';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type ComparedNamesProps = {items: readonly ComparisonItem[]; columnWidth: number};

/** Stays above the properties once the cards have scrolled away, to tell whose they are. */
export const ComparedNames = ({items, columnWidth}: ComparedNamesProps) => {
  const styles = getStyles(useIsDarkMode());
  const openItem = useOpenItem();
  return (
    <View style={styles.bar} testID="comparedNames">
      {items.map((item, column) => (
        <TouchableOpacity
          // biome-ignore lint/suspicious/noArrayIndexKey: two columns may show the same item
          key={column}
          style={[styles.column, {width: columnWidth}]}
          onPress={() => openItem(item, column + 1)}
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
      ))}
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    paddingVertical: 8,
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
    ...ApplicationStyles.shadow,
  },
  column: {flexDirection: 'row', alignItems: 'center', columnGap: 8, paddingHorizontal: 16},
  photo: {width: 40},
  name: {...Fonts.type.base12, flex: 1, color: isDarkMode ? Colors.white : Colors.grey87},
}));
