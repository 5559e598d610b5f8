import {FText} from 'App/components/ui/text/FText';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {TabBarStyles} from 'App/theme/TabBarStyles';
import {themed} from 'App/theme/themed';
import {type ReactNode, useRef, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {Page} from './Page';

type Tab<Name> = {name: Name; label: string; content: ReactNode; testID?: string};

type TopTabsProps<Name> = {
  tabs: readonly Tab<Name>[];
  shown: Name;
  onPress: (name: Name) => void;
};

/**
 * Numbers of tabs that share the width of the screen. With more tabs, the row scrolls. A single tab
 * doesn't fill the width, because it would move when further tabs have loaded.
 */
const FULL_WIDTH_COUNTS = [2, 3];

/**
 * Tabs with one page each. A page stays mounted after it has been opened, so it keeps its scroll
 * position.
 */
export const TopTabs = <Name extends string>({tabs, shown, onPress}: TopTabsProps<Name>) => {
  const styles = useStyles();
  const [opened, setOpened] = useState([shown]);
  if (!opened.includes(shown)) {
    setOpened([...opened, shown]);
  }
  const strip = useRef<ScrollView>(null);
  const tabOffsets = useRef<Record<string, number>>({});
  const press = (name: Name) => {
    strip.current?.scrollTo({x: (tabOffsets.current[name] ?? 0) - LAYOUT_INDENT});
    onPress(name);
  };
  return (
    <Page>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.tabs}
        accessibilityRole="tablist"
      >
        {tabs.map(({name, label, testID}) => (
          <TouchableOpacity
            key={name}
            style={[
              styles.tab,
              FULL_WIDTH_COUNTS.includes(tabs.length) ? styles.abreast : styles.loose,
            ]}
            onPress={() => press(name)}
            onLayout={({nativeEvent}) => {
              tabOffsets.current[name] = nativeEvent.layout.x;
            }}
            accessibilityRole="tab"
            aria-selected={name === shown}
            testID={testID}
          >
            <FText style={[styles.label, name === shown && styles.activeLabel]}>{label}</FText>
            {name === shown && <View style={styles.indicator} />}
          </TouchableOpacity>
        ))}
      </ScrollView>
      {tabs
        .filter(({name}) => opened.includes(name))
        .map(({name, content}) => (
          <View key={name} style={name === shown ? styles.content : styles.hidden}>
            {content}
          </View>
        ))}
    </Page>
  );
};

const useStyles = themed(theme => ({
  strip: {flexGrow: 0, borderBottomWidth: 0.5, borderBottomColor: theme.divider},
  tabs: {flexGrow: 1},
  tab: {height: 48, alignItems: 'center', justifyContent: 'center'},
  abreast: {flex: 1},
  loose: {paddingHorizontal: LAYOUT_INDENT},
  label: {
    ...TabBarStyles.labelStyle,
    color: theme.isDarkMode ? Colors.darkSecondary : Colors.black38,
  },
  activeLabel: {color: theme.isDarkMode ? Colors.white : Colors.grey76},
  indicator: {...TabBarStyles.trademarksIndicatorNavBar, position: 'absolute', left: 0, right: 0},
  content: {flex: 1, overflow: 'hidden'},
  hidden: {display: 'none'},
}));
