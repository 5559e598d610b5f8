import {FText} from 'App/components/ui/text/FText';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useRef, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

type CustomTabBarProps = {
  tabs: readonly string[];
  currentIndex: number;
  onPress: (index: number) => void;
};

/**
 * Tabs for the kinds of promotions. The tab before the selected one stays visible, so that the user
 * sees the way back.
 */
export const CustomTabBar = ({tabs, currentIndex, onPress}: CustomTabBarProps) => {
  const styles = useStyles();
  const strip = useRef<ScrollView>(null);
  const [tabOffsets, setTabOffsets] = useState<Record<number, number>>({});
  const start = currentIndex > 0 ? (tabOffsets[currentIndex - 1] ?? 0) - LAYOUT_INDENT : 0;
  useEffect(() => {
    strip.current?.scrollTo({x: start, animated: false});
  }, [start]);

  return (
    <ScrollView
      ref={strip}
      horizontal
      style={styles.strip}
      contentContainerStyle={styles.tabs}
      showsHorizontalScrollIndicator={false}
      directionalLockEnabled
      bounces={false}
      accessibilityRole="tablist"
      testID="tabBar"
    >
      {tabs.map((name, index) => (
        <TouchableOpacity
          key={name}
          onPress={() => onPress(index)}
          onLayout={({nativeEvent: {layout}}) =>
            setTabOffsets(offsets => ({...offsets, [index]: layout.x}))
          }
          accessibilityRole="tab"
          accessibilityLabel={name}
          aria-selected={index === currentIndex}
          testID={`tabBar-${index}`}
        >
          <FText style={[styles.name, index === currentIndex && styles.currentName]}>{name}</FText>
          {index === currentIndex && <View style={styles.line} />}
        </TouchableOpacity>
      ))}
    </ScrollView>
  );
};

const useStyles = themed(theme => ({
  strip: {flexGrow: 0, marginTop: 16, marginBottom: 24},
  tabs: {gap: 24, paddingHorizontal: LAYOUT_INDENT},
  name: {...Fonts.type.bold16, paddingVertical: 8, color: theme.textMuted},
  currentName: {color: theme.text},
  line: {height: 2, backgroundColor: Colors.taviBlue},
}));
