/*
 * Draws a wrapped grid with a labelled tile for every key of Icons, so an icon added to that map
 * shows up here without an edit. The theme decides the tile background, the label colour and the
 * props given to the icon.
 */
import {Icon, Icons} from 'App/components/icons/Icon';
import {FText} from 'App/components/ui/text/FText';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, View} from 'react-native';
import type {StoryFile} from '../helpers/story';

export default {title: 'Icons'} satisfies StoryFile;

/**
 * All icons with the names that the server may send. On the grey background, white and black logos
 * are visible.
 */
const Gallery = () => {
  // The hook runs inside Gallery, a component of its own, so it reads the theme from whatever
  // surrounds the rendered element.
  const theme = useTheme();
  return (
    <ScrollView contentContainerStyle={styles.gallery}>
      {Object.keys(Icons).map(name => (
        <View key={name} style={styles.icon}>
          <View
            style={[
              styles.tile,
              {backgroundColor: theme.isDarkMode ? Colors.grey54 : Colors.grey24},
            ]}
          >
            <Icon
              name={name}
              color={theme.text}
              tintColor={theme.text}
              isDarkMode={theme.isDarkMode}
            />
          </View>
          <FText style={[styles.name, {color: theme.text}]} numberOfLines={1}>
            {name}
          </FText>
        </View>
      ))}
    </ScrollView>
  );
};

export const Regular = () => <Gallery />;

/**
 * Declared below its users, which works because Gallery reads styles only when it renders, after
 * the module has loaded.
 */
const styles = StyleSheet.create({
  gallery: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, padding: 8},
  icon: {width: 68, alignItems: 'center', gap: 4},
  tile: {
    width: '100%',
    minHeight: 48,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: Fonts.type.base8,
});
