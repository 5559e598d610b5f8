import {Chips} from 'App/components/ui/buttons/Chips';
import {HidingBar} from 'App/components/ui/layout/HidingBar';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {chunk} from 'es-toolkit/array/chunk';
import {StyleSheet, View} from 'react-native';

type CategoryChipsProps = {
  categories: string[];
  selected: string;
  isHidden: boolean;
  onPress: (category: string) => void;
};

export const CHIPS_HEIGHT = 96;

/** Chips that select a category, in two rows that scroll together. */
export const CategoryChips = ({categories, selected, isHidden, onPress}: CategoryChipsProps) => (
  <HidingBar isHidden={isHidden} style={styles.bar}>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.lines}
      testID="categoryHeader"
    >
      {chunk(categories, Math.ceil(categories.length / 2)).map(line => (
        <View key={line[0]} style={styles.line}>
          {line.map(category => (
            <Chips
              key={category}
              title={category}
              item={category}
              type="round"
              isSelected={category === selected}
              onPress={onPress}
            />
          ))}
        </View>
      ))}
    </ScrollView>
  </HidingBar>
);

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: CHIPS_HEIGHT,
    justifyContent: 'center',
  },
  lines: {
    flexDirection: 'column',
    justifyContent: 'center',
    gap: 8,
    paddingLeft: LAYOUT_INDENT,
    paddingRight: 2 * LAYOUT_INDENT,
  },
  line: {flexDirection: 'row', gap: 8},
});
