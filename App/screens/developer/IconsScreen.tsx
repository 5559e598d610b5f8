import {requireDeveloper} from 'App/components/auth/requireRole';
import {Icons} from 'App/components/icons/Icon';
import {Switch} from 'App/components/ui/buttons/Switch';
import {FText} from 'App/components/ui/text/FText';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

const SIZE = 32;

/**
 * All icons that the server can refer to by name, on a light or dark background. The app's own
 * colour scheme doesn't matter.
 */
const IconsScreen = () => {
  const [isDark, setIsDark] = useState(false);
  const styles = useStyles(isDark);
  const color = useTheme(isDark).textStrong;
  return (
    <View style={fixed.page}>
      <View style={fixed.header}>
        <FText style={fixed.title}>Темный режим</FText>
        <Switch
          value={isDark}
          onValueChange={setIsDark}
          isDarkMode={false}
          accessibilityLabel="Темный режим"
        />
      </View>
      <ScrollView contentContainerStyle={fixed.grid}>
        {Object.entries(Icons).map(([name, Icon]) => (
          <View key={name} style={fixed.place}>
            <View style={styles.cell}>
              <View style={fixed.icon}>
                <Icon color={color} {...{fill: color}} size={SIZE} width={SIZE} height={SIZE} />
              </View>
              <FText style={styles.name} numberOfLines={2}>
                {name}
              </FText>
            </View>
          </View>
        ))}
      </ScrollView>
    </View>
  );
};

export default requireDeveloper(IconsScreen);

const useStyles = themed(theme => ({
  cell: {
    height: 100,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    backgroundColor: theme.isDarkMode ? Colors.grey87 : Colors.backgroundGradient,
  },
  name: {...Fonts.type.bold16, textAlign: 'center', color: theme.text},
}));

const fixed = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  header: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
  title: {...Fonts.type.bold16, color: Colors.grey87},
  grid: {flexDirection: 'row', flexWrap: 'wrap'},
  place: {width: '33.33%', padding: 3},
  icon: {width: SIZE, minHeight: SIZE, alignItems: 'center', justifyContent: 'center'},
});
