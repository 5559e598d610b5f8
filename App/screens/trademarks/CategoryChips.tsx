import {Chips} from 'App/components/ui/buttons/Chips';
import {TimeDelay} from 'App/config/TimeDelay';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {CssView} from 'App/platform/CssView';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {chunk} from 'es-toolkit/array/chunk';
import {View} from 'react-native';

type CategoryChipsProps = {
  categories: string[];
  selected: string;
  isHidden: boolean;
  onPress: (category: string) => void;
};

export const CHIPS_HEIGHT = 96;

/** Categories to choose from, in two lines that scroll sideways together. */
export const CategoryChips = ({categories, selected, isHidden, onPress}: CategoryChipsProps) => {
  const styles = getStyles(useIsDarkMode());
  return (
    <CssView
      style={[
        styles.bar,
        {
          transform: [{translateY: isHidden ? -CHIPS_HEIGHT : 0}],
          transitionProperty: 'transform',
          transitionDuration: `${TimeDelay.delay100}ms`,
          transitionTimingFunction: 'linear',
        },
      ]}
      aria-hidden={isHidden}
    >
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
    </CssView>
  );
};

const getStyles = themed(isDarkMode => ({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: CHIPS_HEIGHT,
    justifyContent: 'center',
    backgroundColor: isDarkMode ? Colors.grey87 : Colors.white,
  },
  lines: {
    flexDirection: 'column',
    justifyContent: 'center',
    gap: 8,
    paddingLeft: LAYOUT_INDENT,
    paddingRight: 2 * LAYOUT_INDENT,
  },
  line: {flexDirection: 'row', gap: 8},
}));
