/*
 * Combines the story list and the selected story on one screen and owns what they share: the
 * selection and the colour scheme. From 700 wide they stand side by side, and below that the story
 * replaces the list and gets a back handler. Choosing a story selects its first variant. The
 * scheme reaches both panes through the `MockStore` around them.
 */
import {ColorTheme} from 'App/components/icons/actions';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import AsyncStorage from '@react-native-async-storage/async-storage';
import {useCallback, useEffect, useState} from 'react';
import {TouchableOpacity, useColorScheme, useWindowDimensions, View} from 'react-native';
import {MockStore} from '../helpers/MockStore';
import {StoryList} from './StoryList';
import {StoryView} from './StoryView';
import {findVariant, type Selection, toStoryId} from './stories';

const STORAGE_KEY = 'catalogueVariant';
const MIN_WIDTH_OF_TWO_PANES = 700;

/**
 * Storage is only a convenience here: if it fails, the gallery works on without remembering the
 * variant.
 */
const ignoreFailure = () => undefined;

/** The selected variant. It is stored, so that the gallery opens with it next time. */
const useSelection = (initial?: Selection) => {
  const [selection, setSelection] = useState(initial);
  useEffect(() => {
    // The read ends after the first render, so a selection from `initial` or from a quick press
    // wins over the stored one. An id whose story or variant no longer exists gives undefined and
    // leaves the list open.
    AsyncStorage.getItem(STORAGE_KEY)
      .then(address => setSelection(chosen => chosen ?? findVariant(address ?? '')))
      .catch(ignoreFailure);
  }, []);
  const select = useCallback((next?: Selection) => {
    setSelection(next);
    // A cleared selection is written as well, or the next start would reopen the variant that was
    // left.
    AsyncStorage.setItem(STORAGE_KEY, next ? toStoryId(next) : '').catch(ignoreFailure);
  }, []);
  return [selection, select] as const;
};

/** Shows developers the app's components in all their variants, without a server. */
export const ComponentGallery = ({initial}: {initial?: Selection}) => {
  const systemScheme = useColorScheme();
  // The system's scheme counts only for the first render. After that, only the button changes it.
  const [scheme, setScheme] = useState(systemScheme === 'dark' ? 'dark' : 'light');
  const [selection, select] = useSelection(initial);
  // Keeps its identity between renders, because `StoryView` registers its back button listener
  // again whenever `onBack` changes.
  const goBack = useCallback(() => select(undefined), [select]);
  const isWide = useWindowDimensions().width >= MIN_WIDTH_OF_TWO_PANES;
  const isDarkMode = scheme === 'dark';
  // These hooks run above the `MockStore` that this component renders, so they get the mode as an
  // argument.
  const theme = useTheme(isDarkMode);
  const styles = useStyles(isDarkMode);

  const schemeButton = (
    <TouchableOpacity
      onPress={() => setScheme(isDarkMode ? 'light' : 'dark')}
      hitSlop={Metrics.hitSlopCloseButton}
      accessibilityRole="button"
      accessibilityLabel={isDarkMode ? 'Светлая тема' : 'Тёмная тема'}
    >
      <ColorTheme color={theme.text} />
    </TouchableOpacity>
  );

  return (
    <MockStore state={{user: {mode: isDarkMode ? 'dark' : 'light'}}}>
      <View style={styles.screen}>
        {(isWide || !selection) && (
          <View style={isWide ? styles.side : styles.main}>
            <StoryList
              selected={selection?.story}
              onSelect={story => select({story, name: Object.keys(story.variants)[0] ?? ''})}
              schemeButton={schemeButton}
            />
          </View>
        )}
        {selection && (
          <View style={styles.main}>
            <StoryView
              {...selection}
              onSelect={select}
              onBack={isWide ? undefined : goBack}
              schemeButton={!isWide && schemeButton}
            />
          </View>
        )}
      </View>
    </MockStore>
  );
};

const useStyles = themed(theme => ({
  screen: {flex: 1, flexDirection: 'row', backgroundColor: theme.background},
  side: {width: 280, borderRightWidth: 1, borderRightColor: theme.divider},
  main: {flex: 1},
}));
