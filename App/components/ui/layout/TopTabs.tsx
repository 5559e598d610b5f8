import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {TabBarStyles} from 'App/theme/TabBarStyles';
import {themed} from 'App/theme/themed';
import {type ReactNode, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

type Tab<Name> = {name: Name; label: string; content: ReactNode; testID?: string};

type TopTabsProps<Name> = {
  tabs: readonly Tab<Name>[];
  shown: Name;
  onPress: (name: Name) => void;
};

/** Pages side by side under one header. One that has been opened keeps its place while another is shown. */
export const TopTabs = <Name extends string>({tabs, shown, onPress}: TopTabsProps<Name>) => {
  const styles = getStyles(useIsDarkMode());
  const [opened, setOpened] = useState([shown]);
  if (!opened.includes(shown)) {
    setOpened([...opened, shown]);
  }
  return (
    <View style={styles.page}>
      <View style={styles.tabs} accessibilityRole="tablist">
        {tabs.map(({name, label, testID}) => (
          <TouchableOpacity
            key={name}
            style={styles.tab}
            onPress={() => onPress(name)}
            accessibilityRole="tab"
            aria-selected={name === shown}
            testID={testID}
          >
            <FText style={[styles.label, name === shown && styles.activeLabel]}>{label}</FText>
            {name === shown && <View style={styles.indicator} />}
          </TouchableOpacity>
        ))}
      </View>
      {tabs
        .filter(({name}) => opened.includes(name))
        .map(({name, content}) => (
          <View key={name} style={name === shown ? styles.content : styles.hidden}>
            {content}
          </View>
        ))}
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  page: {flex: 1, backgroundColor: isDarkMode ? Colors.grey87 : Colors.white},
  tabs: {
    flexDirection: 'row',
    borderBottomWidth: 0.5,
    borderBottomColor: isDarkMode ? Colors.grey76 : Colors.grey12,
  },
  tab: {flex: 1, height: 48, alignItems: 'center', justifyContent: 'center'},
  label: {...TabBarStyles.labelStyle, color: isDarkMode ? Colors.darkSecondary : Colors.black38},
  activeLabel: {color: isDarkMode ? Colors.white : Colors.grey76},
  indicator: {...TabBarStyles.trademarksIndicatorNavBar, position: 'absolute', left: 0, right: 0},
  content: {flex: 1, overflow: 'hidden'},
  hidden: {display: 'none'},
}));
